namespace NetMessage;

/// <summary>One learned skill-tree node of a character.</summary>
public class CHARACTER_SKILL_INFO
{
    public byte charIndex; // character, an eCHAR_TYPE value
    public int groupId;
    public long abilityId;
    public byte level;
}
