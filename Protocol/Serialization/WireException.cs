namespace NetMessage;

/// <summary>A record that can't be written or read as it is.</summary>
public sealed class WireException(string message) : Exception(message);
