namespace Plumefrolic;

/// <summary>A golfer in the round.</summary>
public sealed class CPlayer : Component
{
    public CBall? m_CBall;
}
