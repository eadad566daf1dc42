namespace Q4;

/// <summary>A bonus of a gear set.</summary>
public sealed class GearSetAbilityData : AbilityData;
