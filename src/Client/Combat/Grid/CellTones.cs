namespace Ostrel.Client.Combat;

/// <summary>What the colours of cells say. Friends and ways are teal, oneself is gold, foes are crimson; nothing else lies on the field.</summary>
public static class CellTones
{
    public static readonly Vector4 Walk = new(0.05f, 0.34f, 0.31f, 0), Reach = new(0.10f, 0.50f, 0.46f, 0), Own = new(0.62f, 0.42f, 0.12f, 0),
        Chosen = new(0.98f, 0.46f, -0.12f, 0), Target = new(0.72f, 0.14f, 0.13f, 0), GoodAura = new(0.12f, 0.24f, 0.05f, 0), BadAura = new(0.20f, 0.06f, 0.22f, 0);
}
