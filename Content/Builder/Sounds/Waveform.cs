namespace Plumefrolic.Content;

/// <summary>The shapes of a plain tone.</summary>
enum Waveform
{
    Sine,
    Triangle,
    Reed,
}
