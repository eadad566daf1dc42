namespace Plumefrolic.Content;

/// <summary>The instruments of the music, in the order of their channels.</summary>
enum Voice
{
    Lead,
    Marimba,
    Kalimba,
    Uke,
    Bass,
    Pad,
    Kick,
    Tap,
    Swish,
    Shaker,
    Click,
    Horn,
    Squeezebox,
    Bell,
    Flute,
    Fiddle,
    Brass,
    Harp,
    Banjo,
    Tom,
    Jingle,
}
