/*
 * Holds the wording of the app's readable pages, from terms to help, in each supported language. A
 * page is looked up by its key, then by language, and the resulting Document goes to documentPage,
 * which puts the opening text first and the sections after it. The entries are plain text: the
 * layout escapes them and adds all markup itself. Nothing here runs or changes at run time, so an
 * edit to a text shows up in the page without any change to the layout. Other modules must import
 * Document by name, since TypeScript's browser typings have a global type called the same.
 */
import type { Language } from '#platform/language';

/** A page to read; with `folded`, the sections open one by one. */
export type Document = {
  /**
   * Used twice in a page: in the head as the title of the document and in the body as its h1. It
   * is escaped in both places, so an ampersand or an angle bracket can be written as it is. When
   * the app already shows the title above the page, the h1 stays but gets the class "unseen". The
   * title is therefore needed even where nobody sees it.
   */
  title: string;
  /**
   * Becomes a single paragraph ahead of the sections. It passes through the same function as the
   * section texts, so the customer care address turns into a mail link here as well. A line break
   * in the string would not start a new paragraph, because HTML treats it as a space.
   */
  lead: string;
  /**
   * Leaving it out means the same as false. When true, each section becomes a details element with
   * its heading as the summary, closed until the reader opens it; otherwise headings and texts
   * stand open below each other. The flag belongs to a single language version, not to the page as
   * a whole, so it has to be set in all the translations: with it in only one, the same page would
   * fold in that language and lie open in the others. The two help pages set it in all three.
   */
  folded?: boolean;
  /**
   * Drawn in the order given. Both halves of a pair are strings, so the compiler won't notice a
   * heading and a text that have changed places. Each text is one paragraph, and markup typed into
   * it would appear literally. The customer care address becomes a mail link only if it is spelled
   * exactly as CARE_ADDRESS in the layout, and only in a text: headings are escaped but not
   * searched for it. An empty list is allowed and leaves a page with just its title and opening.
   */
  sections: readonly (readonly [heading: string, text: string])[];
};

/**
 * The compiler insists on every language for each page, but not on equal numbers of sections, so a
 * section added to one translation has to be added to the others by hand. Keys are plain strings:
 * a misspelt one compiles, and its lookup finds no page. Some texts state figures that code
 * repeats. The loyalty terms value a hundred points at one unit of currency, and loyaltyOf divides
 * by 100 to match: 820 points are worth 8.2. Texts use the curly apostrophe, which can stand in a
 * single-quoted string without a backslash.
 */
export const documents: Readonly<Record<string, Record<Language, Document>>> = {
  terms: {
    en: {
      title: 'Terms and conditions',
      lead: 'These terms apply to the DOZIZU app and the features that connect it to your device.',
      sections: [
        [
          'Who may use the app',
          'The app is for adults who already vape. You must have reached the legal age of your market, and you may be asked to prove it.',
        ],
        [
          'Your account',
          'Keep your password and your four-digit PIN to yourself. The PIN protects your usage history: we can’t read it and can’t tell you what it was.',
        ],
        [
          'Your device',
          'Features such as lock, power and firmware updates change how your device behaves. Charge the battery well before an update, and don’t vape while it runs.',
        ],
        [
          'Availability',
          'Some features differ from market to market. If we change or end a feature, we’ll tell you in the app beforehand.',
        ],
        [
          'Ending the agreement',
          'You can delete your account at any time. Your data is then erased, except for what the law requires us to keep.',
        ],
      ],
    },
    de: {
      title: 'Nutzungsbedingungen',
      lead: 'Diese Bedingungen gelten für die DOZIZU-App und für die Funktionen, die sie mit deinem Gerät verbinden.',
      sections: [
        [
          'Wer die App nutzen darf',
          'Die App ist für Erwachsene, die bereits dampfen. Du musst das gesetzliche Mindestalter deines Marktes erreicht haben und es auf Wunsch nachweisen.',
        ],
        [
          'Dein Konto',
          'Gib dein Passwort und deine vierstellige PIN nicht weiter. Die PIN schützt deinen Nutzungsverlauf: Wir kennen sie nicht und können sie dir nicht nennen.',
        ],
        [
          'Dein Gerät',
          'Funktionen wie Sperre, Leistung und Firmware-Updates verändern das Verhalten deines Geräts. Lade den Akku vor einem Update gut auf und dampfe währenddessen nicht.',
        ],
        [
          'Verfügbarkeit',
          'Manche Funktionen unterscheiden sich je nach Markt. Ändern oder beenden wir eine Funktion, erfährst du es vorher in der App.',
        ],
        [
          'Ende der Vereinbarung',
          'Du kannst dein Konto jederzeit löschen. Deine Daten werden dann entfernt, soweit wir sie nicht gesetzlich aufbewahren müssen.',
        ],
      ],
    },
    fr: {
      title: 'Conditions d’utilisation',
      lead: 'Ces conditions s’appliquent à l’application DOZIZU et aux fonctions qui la relient à votre appareil.',
      sections: [
        [
          'Qui peut utiliser l’application',
          'L’application s’adresse aux adultes qui vapotent déjà. Vous devez avoir l’âge légal de votre marché et pourrez devoir le prouver.',
        ],
        [
          'Votre compte',
          'Gardez pour vous votre mot de passe et votre NIP à quatre chiffres. Le NIP protège votre historique : nous ne pouvons ni le lire ni vous le rappeler.',
        ],
        [
          'Votre appareil',
          'Le verrouillage, la puissance et les mises à jour modifient le comportement de votre appareil. Chargez bien la batterie avant une mise à jour et ne vapotez pas tant qu’elle dure.',
        ],
        [
          'Disponibilité',
          'Certaines fonctions varient selon le marché. Si nous en modifions ou en retirons une, vous en serez informé dans l’application.',
        ],
        [
          'Fin du contrat',
          'Vous pouvez supprimer votre compte à tout moment. Vos données sont alors effacées, sauf celles que la loi nous impose de conserver.',
        ],
      ],
    },
  },
  privacy: {
    en: {
      title: 'Privacy Notice',
      lead: 'What we know about you, why, and what you can do about it.',
      sections: [
        [
          'What we keep',
          'Your account details, your choices in the app, the devices you paired and, only if you agree, how you use them.',
        ],
        [
          'What stays locked',
          'Your usage history is encrypted with your PIN before it leaves your phone. Nobody at DOZIZU can open it.',
        ],
        [
          'Where your device is',
          '“Find my device” keeps the last place on your phone only. It’s off until you turn it on.',
        ],
        [
          'Who else is involved',
          'Partners verify your age and deliver messages for us. They may use your data for that alone.',
        ],
        [
          'Your rights',
          'You can see, correct, download and delete your data under “My account”, and withdraw any consent under “Preferences”.',
        ],
      ],
    },
    de: {
      title: 'Datenschutzerklärung',
      lead: 'Was wir über dich wissen, warum, und was du tun kannst.',
      sections: [
        [
          'Was wir speichern',
          'Deine Kontodaten, deine Einstellungen in der App, deine gekoppelten Geräte und, nur mit deiner Zustimmung, wie du sie nutzt.',
        ],
        [
          'Was verschlossen bleibt',
          'Dein Nutzungsverlauf wird mit deiner PIN verschlüsselt, bevor er dein Telefon verlässt. Niemand bei DOZIZU kann ihn öffnen.',
        ],
        [
          'Wo dein Gerät ist',
          '„Gerät finden“ merkt sich den letzten Ort nur auf deinem Telefon. Es ist aus, bis du es einschaltest.',
        ],
        [
          'Wer noch beteiligt ist',
          'Partner prüfen für uns dein Alter und stellen Nachrichten zu. Nur dafür dürfen sie deine Daten nutzen.',
        ],
        [
          'Deine Rechte',
          'Unter „Mein Konto“ kannst du deine Daten einsehen, berichtigen, herunterladen und löschen, unter „Einstellungen“ jede Einwilligung widerrufen.',
        ],
      ],
    },
    fr: {
      title: 'Politique de confidentialité',
      lead: 'Ce que nous savons de vous, pourquoi, et ce que vous pouvez faire.',
      sections: [
        [
          'Ce que nous conservons',
          'Les données de votre compte, vos choix dans l’application, vos appareils jumelés et, avec votre accord seulement, la façon dont vous les utilisez.',
        ],
        [
          'Ce qui reste verrouillé',
          'Votre historique est chiffré avec votre NIP avant de quitter votre téléphone. Personne chez DOZIZU ne peut l’ouvrir.',
        ],
        [
          'Où se trouve votre appareil',
          '« Trouver mon appareil » garde le dernier endroit sur votre téléphone seulement. La fonction reste désactivée tant que vous ne l’activez pas.',
        ],
        [
          'Nos partenaires',
          'Des partenaires vérifient votre âge et transmettent nos messages. Ils n’utilisent vos données que pour cela.',
        ],
        [
          'Vos droits',
          'Consultez, corrigez, téléchargez et supprimez vos données sous « Mon compte », et retirez tout consentement sous « Préférences ».',
        ],
      ],
    },
  },
  sale: {
    en: {
      title: 'Conditions of sale',
      lead: 'For everything you order in the DOZIZU shop.',
      sections: [
        [
          'Orders',
          'An order is accepted once we confirm it by e-mail. We deliver to adults only and check the age at the door.',
        ],
        [
          'Prices and payment',
          'Prices include taxes. Your card is charged when the parcel leaves our warehouse.',
        ],
        [
          'Returns',
          'Unopened products can be returned within 14 days. Devices carry a warranty of one year.',
        ],
      ],
    },
    de: {
      title: 'Verkaufsbedingungen',
      lead: 'Für alles, was du im DOZIZU-Shop bestellst.',
      sections: [
        [
          'Bestellung',
          'Eine Bestellung gilt, sobald wir sie per E-Mail bestätigen. Wir liefern nur an Erwachsene und prüfen das Alter an der Tür.',
        ],
        [
          'Preise und Zahlung',
          'Alle Preise enthalten Steuern. Bezahlt wird, wenn das Paket unser Lager verlässt.',
        ],
        [
          'Rückgabe',
          'Ungeöffnete Produkte kannst du 14 Tage lang zurückgeben. Geräte haben ein Jahr Garantie.',
        ],
      ],
    },
    fr: {
      title: 'Conditions de vente',
      lead: 'Pour tout ce que vous commandez dans la boutique DOZIZU.',
      sections: [
        [
          'Commandes',
          'Une commande est acceptée dès sa confirmation par courriel. Nous livrons aux adultes seulement et vérifions l’âge à la livraison.',
        ],
        ['Prix et paiement', 'Les prix comprennent les taxes. Le paiement a lieu au départ du colis.'],
        [
          'Retours',
          'Les produits non ouverts peuvent être retournés sous 14 jours. Les appareils sont garantis un an.',
        ],
      ],
    },
  },
  'subscription-terms': {
    en: {
      title: 'Subscription terms',
      lead: 'Pods at your door, in your rhythm.',
      sections: [
        [
          'Rhythm',
          'Choose a delivery every two, four or eight weeks. Skip one whenever you like, up to two days before it ships.',
        ],
        [
          'Ending',
          'There is no minimum term. Your subscription ends with the next delivery after you cancel it.',
        ],
      ],
    },
    de: {
      title: 'Abo-Bedingungen',
      lead: 'Pods an deine Tür, in deinem Rhythmus.',
      sections: [
        [
          'Rhythmus',
          'Wähle eine Lieferung alle zwei, vier oder acht Wochen. Bis zwei Tage vor dem Versand kannst du aussetzen.',
        ],
        [
          'Ende',
          'Es gibt keine Mindestlaufzeit. Nach deiner Kündigung endet das Abo mit der nächsten Lieferung.',
        ],
      ],
    },
    fr: {
      title: 'Conditions d’abonnement',
      lead: 'Vos capsules à votre porte, à votre rythme.',
      sections: [
        [
          'Rythme',
          'Une livraison toutes les deux, quatre ou huit semaines. Vous pouvez en sauter une jusqu’à deux jours avant l’envoi.',
        ],
        [
          'Résiliation',
          'Aucune durée minimale. L’abonnement prend fin à la livraison qui suit votre résiliation.',
        ],
      ],
    },
  },
  'loyalty-terms': {
    en: {
      title: 'Terms of the rewards programme',
      lead: 'How points are earned and spent.',
      sections: [
        ['Earning', 'Every purchase in the shop earns points: ten for each unit of your currency.'],
        [
          'Spending',
          'A hundred points are worth one unit of your currency at the till. Points expire after twelve months without a purchase.',
        ],
        [
          'Leaving',
          'You can leave the programme at any time: write to care@dozizu.example. Points that are left then lapse.',
        ],
      ],
    },
    de: {
      title: 'Teilnahmebedingungen',
      lead: 'Wie du Punkte sammelst und einlöst.',
      sections: [
        ['Sammeln', 'Jeder Einkauf im Shop bringt Punkte: zehn für jeden Euro.'],
        [
          'Einlösen',
          'Hundert Punkte sind an der Kasse einen Euro wert. Nach zwölf Monaten ohne Einkauf verfallen sie.',
        ],
        [
          'Aussteigen',
          'Du kannst jederzeit aussteigen: Schreib an care@dozizu.example. Übrige Punkte verfallen dann.',
        ],
      ],
    },
    fr: {
      title: 'Conditions du programme',
      lead: 'Comment gagner et dépenser vos points.',
      sections: [
        ['Gagner', 'Chaque achat rapporte des points : dix par dollar ou euro dépensé.'],
        [
          'Dépenser',
          'Cent points valent un dollar ou un euro à la caisse. Ils expirent après douze mois sans achat.',
        ],
        [
          'Quitter',
          'Vous pouvez quitter le programme à tout moment : écrivez à care@dozizu.example. Les points restants sont alors perdus.',
        ],
      ],
    },
  },
  faq: {
    en: {
      title: 'Account help',
      lead: 'Answers to what people ask most.',
      folded: true,
      sections: [
        [
          'I forgot my password',
          'Tap “Forgot your password?” on the login screen. We’ll send you a link that works once.',
        ],
        [
          'I forgot my PIN',
          'Answer your security question and choose a new PIN. Your data stays with you. If you can’t answer it, you can start over without your history.',
        ],
        [
          'How do I change my e-mail address?',
          'To keep your account safe, customer care does this for you. Write to care@dozizu.example from your old address.',
        ],
        [
          'Why do you ask for my age?',
          'The law asks us to. We keep the result of the check, not your picture.',
        ],
      ],
    },
    de: {
      title: 'Hilfe zum Konto',
      lead: 'Antworten auf die häufigsten Fragen.',
      folded: true,
      sections: [
        [
          'Ich habe mein Passwort vergessen',
          'Tippe beim Anmelden auf „Passwort vergessen?“. Du bekommst einen Link, der einmal gilt.',
        ],
        [
          'Ich habe meine PIN vergessen',
          'Beantworte deine Sicherheitsfrage und wähle eine neue PIN. Deine Daten bleiben dir erhalten. Weißt du die Antwort nicht mehr, kannst du ohne Verlauf neu anfangen.',
        ],
        [
          'Wie ändere ich meine E-Mail-Adresse?',
          'Zu deiner Sicherheit macht das der Kundenservice. Schreib von deiner alten Adresse aus an care@dozizu.example.',
        ],
        [
          'Warum fragt ihr nach meinem Alter?',
          'Das Gesetz verlangt es. Wir behalten das Ergebnis der Prüfung, nicht dein Bild.',
        ],
      ],
    },
    fr: {
      title: 'Aide sur le compte',
      lead: 'Les réponses aux questions les plus fréquentes.',
      folded: true,
      sections: [
        [
          'J’ai oublié mon mot de passe',
          'Touchez « Mot de passe oublié? » à la connexion. Vous recevrez un lien valable une fois.',
        ],
        [
          'J’ai oublié mon NIP',
          'Répondez à votre question de sécurité et choisissez un nouveau NIP. Vous gardez vos données. Sans la réponse, vous pouvez recommencer sans votre historique.',
        ],
        [
          'Comment changer mon adresse courriel?',
          'Pour votre sécurité, c’est le service à la clientèle qui s’en charge. Écrivez à care@dozizu.example depuis votre ancienne adresse.',
        ],
        [
          'Pourquoi demander mon âge?',
          'La loi nous y oblige. Nous gardons le résultat de la vérification, pas votre photo.',
        ],
      ],
    },
  },
  'device-faq': {
    en: {
      title: 'Device and app help',
      lead: 'Something doesn’t work? Start here.',
      folded: true,
      sections: [
        [
          'My device isn’t found',
          'Press its button five times until the light blinks, keep it within a metre of your phone, and check that Bluetooth is on.',
        ],
        [
          'It stays disconnected',
          'Turn Bluetooth off and on again. If that doesn’t help, remove the device from your phone’s Bluetooth list and pair it again.',
        ],
        [
          'The update stopped',
          'Charge your device for a while, keep it next to your phone and start the update again.',
        ],
        [
          'My puffs are missing',
          'They are on the device until it connects. Open the app next to it and wait until it has synced.',
        ],
        [
          'My pod isn’t recognised',
          'Take it out, dry the contacts with a soft cloth and push it back until it clicks.',
        ],
      ],
    },
    de: {
      title: 'Hilfe zu Gerät und App',
      lead: 'Etwas klappt nicht? Fang hier an.',
      folded: true,
      sections: [
        [
          'Mein Gerät wird nicht gefunden',
          'Drücke fünfmal die Taste, bis das Licht blinkt, halte es näher als einen Meter ans Telefon und prüfe, ob Bluetooth an ist.',
        ],
        [
          'Es bleibt getrennt',
          'Schalte Bluetooth aus und wieder ein. Hilft das nicht, entferne das Gerät aus der Bluetooth-Liste deines Telefons und kopple es neu.',
        ],
        [
          'Das Update ist stehen geblieben',
          'Lade dein Gerät eine Weile, leg es neben dein Telefon und starte das Update noch einmal.',
        ],
        [
          'Meine Züge fehlen',
          'Sie bleiben auf dem Gerät, bis es sich verbindet. Öffne die App neben dem Gerät und warte, bis alles übertragen ist.',
        ],
        [
          'Mein Pod wird nicht erkannt',
          'Nimm ihn heraus, trockne die Kontakte mit einem weichen Tuch und schieb ihn hinein, bis er einrastet.',
        ],
      ],
    },
    fr: {
      title: 'Aide sur l’appareil et l’application',
      lead: 'Quelque chose ne va pas? Commencez ici.',
      folded: true,
      sections: [
        [
          'Mon appareil n’est pas trouvé',
          'Appuyez cinq fois sur le bouton jusqu’à ce que le voyant clignote, gardez-le à moins d’un mètre du téléphone et vérifiez que le Bluetooth est activé.',
        ],
        [
          'Il reste déconnecté',
          'Désactivez puis réactivez le Bluetooth. Sinon, retirez l’appareil de la liste Bluetooth du téléphone et jumelez-le de nouveau.',
        ],
        [
          'La mise à jour s’est arrêtée',
          'Chargez votre appareil un moment, gardez-le près de votre téléphone et relancez la mise à jour.',
        ],
        [
          'Il manque des bouffées',
          'Elles restent dans l’appareil jusqu’à la connexion. Ouvrez l’application près de l’appareil et attendez la fin de la synchronisation.',
        ],
        [
          'Ma capsule n’est pas reconnue',
          'Retirez-la, séchez les contacts avec un chiffon doux et remettez-la jusqu’au déclic.',
        ],
      ],
    },
  },
};
