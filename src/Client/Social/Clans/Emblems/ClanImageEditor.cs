using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>
/// Puts an emblem together: a sign on a pattern on a ground, each with its colour. All choices lie open, and the banner shows
/// the result at once.
/// </summary>
public sealed class ClanImageEditor : Component
{
    private const int LastFront = 50, LastBack = 30;

    private static readonly int LastColor = ClanIconData.Colors.Count - 1;

    private ClanIconData _data;

    internal ClanBanner Banner { get; set; } = null!;
    internal ClanEmblem Small { get; set; } = null!;
    internal EmblemPalette Fronts { get; set; } = null!;
    internal EmblemPalette Backs { get; set; } = null!;
    internal EmblemPalette FrontColors { get; set; } = null!;
    internal EmblemPalette BackColors { get; set; } = null!;
    internal EmblemPalette Grounds { get; set; } = null!;

    /// <summary>Told the emblem as the number that travels, whenever the player has changed it.</summary>
    public event Action<int>? Changed;

    /// <summary>The emblem in its parts. Setting it raises no event.</summary>
    public ClanIconData IconData
    {
        get => _data;
        set
        {
            _data = value;
            UpdateControls();
        }
    }

    /// <summary>The emblem as the number that travels.</summary>
    public int IconCode { get => _data.IconCode; set => IconData = new(value); }

    /// <summary>Goes on with the emblem that was left unfinished on this page, and keeps each change of it.</summary>
    public void Keep(Drafts drafts, string page)
    {
        if (int.TryParse(drafts[page], NumberStyles.Integer, CultureInfo.InvariantCulture, out var emblem)) Change(new(emblem));
        Changed += code => drafts[page] = code.ToString(CultureInfo.InvariantCulture);
    }

    public void ChangeFrontImage(int step) => Change(_data with { FrontImageIndex = ModifyIndex(_data.FrontImageIndex, step, LastFront) });
    public void ChangeBackImage(int step) => Change(_data with { BackImageIndex = ModifyIndex(_data.BackImageIndex, step, LastBack) });
    public void ChangeFrontColor(int step) => Change(_data with { FrontImageColorIndex = ModifyIndex(_data.FrontImageColorIndex, step, LastColor) });
    public void ChangeBackColor(int step) => Change(_data with { BackImageColorIndex = ModifyIndex(_data.BackImageColorIndex, step, LastColor) });
    public void ChangeBackgroundColor(int step) => Change(_data with { FonColorIndex = ModifyIndex(_data.FonColorIndex, step, LastColor) });

    /// <summary>Behind the last one comes the first, and the other way round.</summary>
    public static int ModifyIndex(int value, int step, int maxValue) => value + step is var next && next < 0 ? maxValue : next > maxValue ? 0 : next;

    protected override void OnCreated()
    {
        Fronts.Changed += front => Change(_data with { FrontImageIndex = front });
        Backs.Changed += back => Change(_data with { BackImageIndex = back });
        FrontColors.Changed += color => Change(_data with { FrontImageColorIndex = color });
        BackColors.Changed += color => Change(_data with { BackImageColorIndex = color });
        Grounds.Changed += color => Change(_data with { FonColorIndex = color });
    }

    private void Change(ClanIconData to)
    {
        if (to == _data) return;
        _data = to;
        UpdateControls();
        Changed?.Invoke(IconCode);
    }

    private void UpdateControls()
    {
        Banner.Show(null, _data.IconCode);
        Small.Show(null, _data.IconCode);
        (Fronts.Chosen, Backs.Chosen) = (_data.FrontImageIndex, _data.BackImageIndex);
        (FrontColors.Chosen, BackColors.Chosen, Grounds.Chosen) = (_data.FrontImageColorIndex, _data.BackImageColorIndex, _data.FonColorIndex);
    }
}
