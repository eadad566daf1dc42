namespace Plumefrolic;

/// <summary>A record that the save format has no form for, or bytes that are none of its records.</summary>
public sealed class ProtoException(string message) : Exception(message);
