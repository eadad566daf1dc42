namespace NetMessage;

/// <summary>The field skill a player picked up on the course, and on which hole.</summary>
public class FIELD_SKILL_INFO
{
    public int id; // field skill id (below 1: none)
    public byte gaindHoleIdx; // hole index where it was picked up
}
