namespace Q4;

/// <summary>How the player likes to watch his matches.</summary>
public sealed class TeamMatchCommonData
{
    public int m_Speed = 1;
}
