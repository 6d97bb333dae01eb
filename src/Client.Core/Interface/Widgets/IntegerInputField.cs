/*
 * Holds a whole number that can be stepped by buttons or typed. Both ways end in
 * UpdateCurrentValue, which stores the number, tells the listeners and goes back if one of them
 * throws. Initialize sets the range and needs the label, buttons and text field to be in place,
 * since it writes to them.
 */
using System.Globalization;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Chooses how many: by buttons or by typing, within a range.</summary>
public sealed class IntegerInputField : Component
{
    private const int MostOfAll = 9999;

    private int _minValue, _maxValue, _currentValue;
    /// <summary>
    /// True while Write sets the text, so that a change raised by this is not taken for typing.
    /// </summary>
    private bool _directSetValue, _interactable = true;

    public Label LabelText { get; set; } = null!;
    public Button DecrementButton { get; set; } = null!;
    public Button IncrementButton { get; set; } = null!;
    public TextField ValueInputField { get; set; } = null!;

    /// <summary>Raised with each new value. A listener that throws rejects it, and the field goes back to the value before.</summary>
    public event Action<int>? OnValueChanged;

    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = ValueInputField.Usable = value;
            DecrementButton.Object.Active = IncrementButton.Object.Active = value;
        }
    }

    /// <param name="label">The key of a text.</param>
    /// <param name="maxValue">At most 9999, also without one.</param>
    public void Initialize(string label, int minValue, int? maxValue, int initializeValue)
    {
        (_minValue, _maxValue) = (minValue, Math.Min(maxValue ?? MostOfAll, MostOfAll));
        LabelText.Text = this.Text(label);
        // The minimum is applied last and wins over a smaller maximum: 4 in a range from 5 to 3
        // becomes 5.
        Take(Math.Max(_minValue, Math.Min(_maxValue, initializeValue)));
        if (initializeValue == _minValue && initializeValue == _maxValue) Interactable = false;
    }

    /// <summary>Null while what was typed is no number within the range.</summary>
    public int? GetValue() => _currentValue >= _minValue && _currentValue <= _maxValue ? _currentValue : null;

    protected override void OnCreated()
    {
        ValueInputField.Changed += OnInputTextValueChanged;
        DecrementButton.Clicked += () => Step(-1);
        IncrementButton.Clicked += () => Step(1);
    }

    private void Step(int by)
    {
        var value = _currentValue + by;
        // A step out of the range is dropped, not cut to the limit.
        if (value >= _minValue && value <= _maxValue) Take(value);
    }

    private void Take(int value)
    {
        // The text comes first, because UpdateCurrentValue may write the former number back over
        // it.
        Write(value);
        UpdateCurrentValue(value);
    }

    private void OnInputTextValueChanged(string text)
    {
        if (_directSetValue) return;
        // Empty text, letters or a number too large for an int count as 0, and the text stays as
        // typed. With a minimum of 1, GetValue then gives null, though listeners are told 0.
        if (!int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)) UpdateCurrentValue(0);
        else if (value < _minValue) Take(_minValue);
        else if (value > _maxValue) Take(_maxValue);
        else UpdateCurrentValue(value);
    }

    private void Write(int value)
    {
        _directSetValue = true;
        ValueInputField.Text = value.ToString(CultureInfo.InvariantCulture);
        _directSetValue = false;
    }

    private void UpdateCurrentValue(int value)
    {
        if (value == _currentValue) return;
        var before = _currentValue;
        _currentValue = value;
        try { OnValueChanged?.Invoke(value); }
        catch (Exception error)
        {
            // Set directly, so that going back raises no second event. If 6 is refused after 5,
            // number and text are 5 again. A ValidationException is an expected refusal and is not
            // logged.
            _currentValue = before;
            Write(before);
            if (error is not ValidationException) Stage.Log.Exception(error, "A listener of an integer field");
        }
    }
}

/// <summary>What was entered can't be taken.</summary>
public sealed class ValidationException(string message = "") : Exception(message);
