namespace Q4;

/// <summary>The player's settings for watching matches.</summary>
public sealed class TeamMatchCommonData
{
    public int m_Speed = 1;
}
