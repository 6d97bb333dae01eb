/*
 * Keeps the values it is given so a caller can read them back, but a fade lands at once and
 * IsPlaying stays false.
 */
using Ostrel.Engine.Sound;

namespace Ostrel.Engine.Window.Sound;

/// <summary>Stands for a clip that can't be played.</summary>
internal sealed class SilentVoice : IVoice
{
    public bool IsPlaying => false;
    public float Volume { get; set; }
    public float Pan { get; set; }
    public float Pitch { get; set; }
    public void FadeTo(float volume, TimeSpan time) => Volume = volume;
    public void Pause() { }
    public void Resume() { }
    public void Stop() { }
}
