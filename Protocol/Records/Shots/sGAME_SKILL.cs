namespace NetMessage;

/// <summary>A skill used on a shot and its level.</summary>
public class sGAME_SKILL
{
    public ushort skillId; // skill (a SKILL value)
    public byte level;
}
