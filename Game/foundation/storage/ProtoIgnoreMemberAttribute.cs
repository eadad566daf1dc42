namespace Plumefrolic;

/// <summary>Keeps a field out of saves and deep copies.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ProtoIgnoreMemberAttribute : Attribute;
