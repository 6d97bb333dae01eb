using System.Globalization;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>The chest of the day, as its hint needs it.</summary>
public interface IDailyChest
{
    /// <summary>The time until the chest can be opened, as its button shows it.</summary>
    string RestTime { get; }
    bool IsOpened { get; }
}

/// <summary>Counts down to the chest of the day. The feature that has the chest adds it to the <see cref="HintManager"/>.</summary>
public sealed class ChestHintProvider(Stage stage, IDailyChest chest) : SimpleTextHintProvider(stage, "chest")
{
    protected override SimpleHintDialog Instantiate()
    {
        var dialog = Stage.Prefabs().Make<ChestHintDialog>();
        dialog.Chest = chest;
        return dialog;
    }
}

/// <summary>A hint whose text changes every second. It goes when the chest is opened.</summary>
public sealed class ChestHintDialog : SimpleHintDialog
{
    private string _baseText = "";
    private double _lastRefreshTime;

    internal IDailyChest Chest { get; set; } = null!;

    protected override void InitializeDialog(SimpleHintDialogParams dialogParams)
    {
        _baseText = dialogParams.Text;
        SetTextAligment(AlignX.Middle);
        Refresh();
    }

    protected override void OnUpdate()
    {
        if (Stage.Time.RealNow - _lastRefreshTime < 1) return;
        if (Chest.IsOpened) Close();
        else Refresh();
    }

    private void Refresh()
    {
        _lastRefreshTime = Stage.Time.RealNow;
        SetText(string.Format(CultureInfo.InvariantCulture, _baseText, Chest.RestTime));
    }
}
