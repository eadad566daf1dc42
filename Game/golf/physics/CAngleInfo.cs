namespace Plumefrolic;

/// <summary>How a skill, an item or an ability changes the launch angle of a shot.</summary>
public readonly record struct CAngleInfo(eUNION_TYPE angleunion, float anglevalue);
