namespace Engine;

/// <summary>How a control answers to a press with its looks.</summary>
public enum Transition
{
    None,

    /// <summary>The face sinks towards its lip; what has no lip darkens.</summary>
    Sink,
}
