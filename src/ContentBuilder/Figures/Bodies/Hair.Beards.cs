/*
 * Grows beards and moustaches lock by lock from the look's beard style. Beard() is the way in: it
 * sends small styles to Goatee() or Moustache(), and covers jaw and cheeks in rows for the others.
 * Roots lie on the skull, while long ends are free points in head space.
 */
namespace Ostrel.ContentBuilder.Figures;

// What grows on chin and lip.
public sealed partial class Hair
{
    private void Beard()
    {
        if (_look.Beard is BeardStyle.None or BeardStyle.Stubble) return;
        if (_look.Beard == BeardStyle.Goatee) { Goatee(); return; }
        if (_look.Beard == BeardStyle.Moustache) { Moustache(0.24f); return; }
        bool chops = _look.Beard == BeardStyle.Chops;
        float length = _look.Beard switch { BeardStyle.Long => 1.0f, BeardStyle.Full => 0.42f, BeardStyle.Forked => 0.34f, _ => 0.20f };
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 13; i++)
            {
                // From -1 to 1 across the jaw, or 80 degrees to each side. The middle row is
                // shifted by half a step, so its locks cover the gaps.
                float across = (i - 6 + row % 2 * 0.5f) / 6f, degrees = across * 80;
                if (chops && MathF.Abs(degrees) < 36) continue;
                float place = 0.145f + row * 0.055f + 0.17f * across * across;
                // Near the middle the upper rows would start at 0.200 and 0.255, on the mouth;
                // they are held below it.
                if (MathF.Abs(across) < 0.36f) place = MathF.Min(place, 0.180f);
                var root = On(degrees, place, -0.004f);
                // Longest at the chin and in the lowest row: a long beard falls 1.07 there, but
                // only 0.33 at across = 1.
                float fall = length * (1 - 0.74f * across * across) * (1 - row * 0.16f) + 0.07f;
                var down = new Vector3(-across * 0.20f * length, -fall, 0.01f);
                var outward = _skull.Outward(root) with { Y = 0 };
                Lock(0.082f, 0.040f, root, root + down * 0.30f + outward * 0.034f, root + down * 0.68f + outward * 0.046f, root + down + outward * 0.012f);
            }
        if (_look.Beard == BeardStyle.Forked)
            for (int side = -1; side <= 1; side += 2) Plait(new(side * 0.10f, -0.18f, 0.40f), new(side * 0.14f, -0.42f, 0.46f), new(side * 0.13f, -0.66f, 0.46f));
        if (!chops) Moustache(0.17f + 0.07f * length);
    }

    private void Moustache(float wide)
    {
        bool isLong = _look.Beard == BeardStyle.Long;
        // A bulbous nose hangs over the lip, so the hair starts further out.
        float lift = _look.NoseBulb > 0 ? 0.035f : 0.014f;
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 2; i++)
            {
                Vector3 root = _skull.Face(side * 0.008f, 0.250f - i * 0.012f, lift), bend = _skull.Face(side * 0.085f, 0.225f - i * 0.025f, lift + 0.03f);
                // Long ends hang at fixed places beside the mouth, so wide counts only for the
                // other styles.
                if (isLong) Lock(0.056f, 0.040f, root, bend, new Vector3(side * (0.155f - i * 0.04f), 0.08f - i * 0.03f, 0.475f),
                    new Vector3(side * (0.175f - i * 0.05f), -0.10f - i * 0.06f, 0.465f));
                else Lock(0.044f, 0.036f, root, bend, _skull.Face(side * 0.135f, 0.200f - i * 0.03f, lift + 0.010f),
                    _skull.Face(side * wide * (1 - i * 0.15f), 0.135f - i * 0.03f, lift + 0.008f));
            }
    }

    private void Goatee()
    {
        for (int i = -1; i <= 1; i++)
            Lock(0.045f, 0.036f, _skull.Face(i * 0.05f, 0.10f, 0.0f), _skull.Face(i * 0.04f, 0.05f, 0.03f), new Vector3(i * 0.02f, -0.06f, 0.38f),
                new Vector3(0, -0.15f, 0.37f));
        Moustache(0.16f);
    }
}
