namespace Plumefrolic;

/// <summary>How a skill, an item or an ability changes the spin of a shot.</summary>
public readonly record struct CSpinInfo(eUNION_TYPE spinunion, float sspinvalue, float tspinvalue);
