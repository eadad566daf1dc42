namespace Engine;

/// <summary>How a control shows that it is pressed.</summary>
public enum Transition
{
    None,

    /// <summary>The face sinks towards its lip; what has no lip darkens.</summary>
    Sink,
}
