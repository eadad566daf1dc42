namespace Plumefrolic.Pilot;

/// <summary>Something that should have happened in a scenario did not.</summary>
public sealed class PilotException(string message) : Exception(message);
