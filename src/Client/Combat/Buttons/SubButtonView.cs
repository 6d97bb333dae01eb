namespace Ostrel.Client.Combat;

/// <summary>What a button of a fan shows, and whom its click tells.</summary>
/// <param name="RechargeProgress">How much of its rest is over, from 0 to 1; -1 when it is ready.</param>
public class SubButtonView(int id, string name, Sprite? image, float rechargeProgress = -1, int count = 0)
{
    public int Id => id;
    public string Name => name;
    public Sprite? Image => image;
    public float RechargeProgress => rechargeProgress;
    public int Count => count;

    /// <summary>What it does, as its hint says it. Empty when the text waits for numbers of the server: then its card has it.</summary>
    public string Description { get; init; } = "";

    /// <summary>What it takes: a small picture and a number.</summary>
    public (Sprite? Picture, int Amount)? Cost { get; init; }

    /// <summary>Why it can't be used now; null when it can. It can still be chosen, to read more about it.</summary>
    public string? Refusal { get; init; }

    public event Action<int>? ClickCallback;

    public void FireClickEvent() => ClickCallback?.Invoke(id);
}

/// <summary>A spell, with the school to which it belongs.</summary>
public sealed class SpellSubButtonView(int id, string name, Sprite? image, ESpellSide side) : SubButtonView(id, name, image)
{
    public ESpellSide Side => side;
}

/// <summary>Several buttons behind one.</summary>
public sealed class ComplexSubButtonView(int id, string name, Sprite? image) : SubButtonView(id, name, image)
{
    public List<SubButtonView> SubButtons { get; } = [];
}
