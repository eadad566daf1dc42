namespace NetMessage;

/// <summary>Thrown if a record can't be written or read.</summary>
public sealed class WireException(string message) : Exception(message);
