/** Stands where a screen will be, during development only. */
export function UnbuiltScreen({ name }: { name: string }) {
  return (
    <div className="phone-note">
      <h1>{name.split('.').pop()}</h1>
      <p>This screen is not built yet.</p>
    </div>
  );
}
