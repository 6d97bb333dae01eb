/*
 * Offers a list of options in a confirm box: InitializeDialog shows their texts, and the press
 * handler turns the chosen position back into that option's number.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Has one of several things chosen.</summary>
public sealed class ConfirmMessageBoxWithDropDown : BaseConfirmMessageBox<ConfirmMessageBoxWithDropDownParams>
{
    public DropDown DropDown { get; set; } = null!;

    protected override void InitializeDialog(ConfirmMessageBoxWithDropDownParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        var options = dialogParams.Options;
        DropDown.Texts = [.. options.Select(static option => option.StringValue)];
        // Texts and options share one order. With an empty list no position fits, so OK gives -1
        // too.
        PressedHandler += result => dialogParams.ValueHandler(result,
            result == EMessageBoxResult.MB_OK && DropDown.Chosen < options.Count ? options[DropDown.Chosen].IntValue : -1);
    }
}
