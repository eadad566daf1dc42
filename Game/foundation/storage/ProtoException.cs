namespace Plumefrolic;

/// <summary>The record can't be stored in the save format, or the bytes aren't a valid save.</summary>
public sealed class ProtoException(string message) : Exception(message);
