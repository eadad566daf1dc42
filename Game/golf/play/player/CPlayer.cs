namespace Plumefrolic;

/// <summary>A golfer in the round.</summary>
public sealed partial class CPlayer : Component
{
    public CBall? m_CBall;
}
