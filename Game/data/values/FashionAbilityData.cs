namespace Plumefrolic;

/// <summary>Four stats of a piece of clothing at one grade.</summary>
public sealed record FashionAbilityData(int m_ID, int m_P, int m_I, int m_C, int m_S);
