using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

public enum EMessageBoxResult { MB_OK, MB_CANCEL }

/// <summary>What a box says. Caption and message are keys of texts and share their arguments.</summary>
/// <param name="Handler">Hears the answer before the box closes.</param>
/// <param name="Icon">Without one the text has the whole width.</param>
public record MessageBoxShowDialogParams(string Caption, Action<EMessageBoxResult>? Handler, string? Message, object?[] MessageArgs, Sprite? Icon = null);

/// <param name="FinalizeText">The key of a last line below the message.</param>
public sealed record MessageBoxWithHeaderShowDialogParams(string Caption, Sprite? Icon, Action<EMessageBoxResult>? Handler, string? Message, string? FinalizeText, object?[] MessageArgs)
    : MessageBoxShowDialogParams(Caption, Handler, Message, MessageArgs, Icon);

/// <param name="ValueHandler">Gets the key of the chosen option, or -1.</param>
public sealed record ConfirmMessageBoxWithDropDownParams(
    string Caption, Action<EMessageBoxResult, int> ValueHandler, IReadOnlyList<IntStringWrapper> Options, string? Message, object?[] MessageArgs)
    : MessageBoxShowDialogParams(Caption, null, Message, MessageArgs);

/// <param name="ValueHandler">Gets the amount, or -1.</param>
public sealed record ConfirmMessageBoxWithCurrencyInputParams(
    string Caption, ECurrencyType CurrencyType, Action<EMessageBoxResult, float> ValueHandler, string? Message, object?[] MessageArgs)
    : MessageBoxShowDialogParams(Caption, null, Message, MessageArgs);

/// <summary>A number and what the player reads for it.</summary>
public readonly record struct IntStringWrapper(int IntValue, string StringValue);
