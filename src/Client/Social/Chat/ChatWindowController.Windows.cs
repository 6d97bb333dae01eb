namespace Ostrel.Client.Social;

// Where the chat lies beside other windows: it comes out over them for whoever writes, and goes back.
public sealed partial class ChatWindowController
{
    /// <summary>It has come out over a window that had hidden it.</summary>
    private bool _isOut;

    /// <summary>Nothing lies over the line in which the player writes.</summary>
    public bool IsLineSeen => Line is { } line && Stage.Service<CanvasSystem>().IsSeen(line.Object);

    /// <summary>A large window has hidden the chat. It comes out over that, or the player would write blind. A question stays above both.</summary>
    private void ComeOut()
    {
        if (_window!.Canvas is not { Object: { Active: false } canvas }) return;
        canvas.Active = true;
        canvas.Active = _isOut = IsLineSeen;
        if (_isOut) _window.Frame.GoToPlace();
    }

    /// <summary>He is done with it, and means the window below again: the chat goes back to where it was, or closes.</summary>
    public void LeaveWindowBelow()
    {
        var now = Stage.Resolve<OpenNow>();
        if (_isOut && now.IsSceneCovered) _window!.Canvas!.Object.Active = false; // it comes back with the world
        else if (_isOut && now.IsDialogOpen)
        {
            _window!.Object.Need<Canvas>().Order = 0;
            Keys?.Select(null);
        }
        else CloseWindow();
        _isOut = false;
    }

    /// <summary>What the chat's key does where a window lies over its button. A question wants its answer first, and the card of a thing goes.</summary>
    public bool ToggleOverWindow()
    {
        var above = Stage.DialogsWithKeys().Where(one => IsOver(one, ECanvasType.MessageBox)).ToArray();
        if (!Stage.Resolve<OpenNow>().IsDialogOpen || !MayTalk || !above.All(one => IsOver(one, ECanvasType.Hint))) return false;
        foreach (var card in above) card.Close();
        if (Line is not null && IsLineSeen) LeaveWindowBelow();
        else
        {
            OpenOverWindow();
            OpenToWrite();
        }
        return true;

        bool IsOver(IDialog window, ECanvasType lowest) => window.SceneObject.Parent?.Get<Canvas>()?.Order > Stage.Canvases().GetOrderBelow(lowest);
    }

    /// <summary>Only a question lies above it then, until the windows have gone.</summary>
    private void OpenOverWindow(EChatTab? tab = null)
    {
        var wasOpen = IsWindowOpened;
        Open(tab);
        if (!Stage.Resolve<OpenNow>().IsDialogOpen) return;
        _isOut = wasOpen;
        _window!.Object.Need<Canvas>().Order = Stage.Canvases().GetOrderBelow(ECanvasType.MessageBox);
        Run(GoBelow());

        IEnumerator<Wait> GoBelow()
        {
            yield return Wait.Until(() => !Stage.Resolve<OpenNow>().IsDialogOpen);
            if (_window.IsAlive()) _window.Object.Need<Canvas>().Order = 0; // the next window lies over it again
        }
    }

    /// <summary>A window has just come over the chat, as he clicks on a tab there.</summary>
    private void ChooseCoveredTab(PointerEvent press)
    {
        if (_window.IsAlive() && Stage.Service<PointerSystem>().UnderPoint(press.At)?.GetAbove<DialogGround>() is { IsNew: true }
            && _window.Tabs.Places.Find(tab => tab.Place.Contains(press.At)) is { Tab: > 0 and var tab }) ActiveTab = tab;
    }
}
