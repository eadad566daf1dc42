/*
 * Declares the records that upgrade and reset a character's skills. Both answers return the
 * remaining skill and nature points together with a list of the affected skills, since one request
 * can change several.
 */
namespace NetMessage;

public sealed class sGAME_REQ_CHAR_SKILL_UPGRADE : AsyncSocketClass
{
    public byte charIndex;
    public eCHAR_POINT skillType;
    public int groupId;
    public long abilityId;
}

public sealed class sGAME_ANS_CHAR_SKILL_UPGRADE : Answer
{
    public int remainSkillPoint;
    public int remainNaturePoint;
    public List<CHARACTER_SKILL_INFO> upgradeSkillInfos = [];
}

public sealed class sGAME_REQ_CHAR_SKILL_RESET : AsyncSocketClass
{
    public byte charIndex;
    public eSKILL_RESET_TYPE resetType;
    /// <summary>
    /// Refines resetType; groupId and abilityId are present whatever the type is.
    /// </summary>
    public eSKILL_RESET_TYPE_SUB resetTypeSub;
    public int groupId;
    public long abilityId;
}

public sealed class sGAME_ANS_CHAR_SKILL_RESET : Answer
{
    public byte charIndex;
    public int remainSkillPoint;
    public int remainNaturePoint;
    public List<CHARACTER_SKILL_INFO> resetSkillInfos = [];
    /// <summary>
    /// A reset can use up a ticket, so the answer includes what is left of it.
    /// </summary>
    public TICKET_INFO remainTicket = new();
}
