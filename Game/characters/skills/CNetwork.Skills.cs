/*
 * Sends requests to learn or reset skills and applies the server's answers. Nothing changes
 * locally when a request is sent; skills, points and tickets are updated only once an answer is
 * accepted. Learning also blocks touches from the request until its answer arrives.
 */
namespace Plumefrolic;

/// <content>The learning and resetting of golfers' skills.</content>
public sealed partial class CNetwork
{
    const string LearningBlockKey = "SKILL_UPGRADE";

    public SentRequest GAME_REQ_CHAR_SKILL_UPGRADE(eCHAR_TYPE golfer, int groupId, long abilityId, eCHAR_POINT pointKind)
    {
        UIManager.Instance?.AddUITouchBlock(LearningBlockKey);
        return Send(new sGAME_REQ_CHAR_SKILL_UPGRADE
        {
            charIndex = (byte)golfer, groupId = groupId, abilityId = abilityId, skillType = pointKind,
        });
    }

    /// <summary>
    /// The group and ability stay 0 unless the caller names a skill.
    /// </summary>
    public SentRequest GAME_REQ_CHAR_SKILL_RESET(eCHAR_TYPE golfer, eSKILL_RESET_TYPE type, eSKILL_RESET_TYPE_SUB subType, int groupId = 0,
        long abilityId = 0) => Send(new sGAME_REQ_CHAR_SKILL_RESET
        {
            charIndex = (byte)golfer, resetType = type, resetTypeSub = subType, groupId = groupId, abilityId = abilityId,
        });

    void OnGameAnsCharSkillUpgrade(sGAME_ANS_CHAR_SKILL_UPGRADE msg)
    {
        // Runs before the answer is checked, because a refused request would otherwise leave the
        // touches blocked.
        UIManager.Instance?.RemoveUITouchBlock(LearningBlockKey);
        if (!Accept(msg)) return;
        foreach (CHARACTER_SKILL_INFO skill in msg.upgradeSkillInfos)
        {
            Golfers.ApplySkillFromServer(skill);
            // The answer has one pair of remaining totals, which goes to the golfer of each
            // returned skill.
            Golfers.ApplyPointsFromServer((eCHAR_TYPE)skill.charIndex, msg.remainSkillPoint, msg.remainNaturePoint);
            // A group that isn't in the tables gives null here, which counts as not nature, so the
            // sound plays.
            if (Skills.GetSkillByCharGroup(skill.groupId)?.PointKind != eCHAR_POINT.NATURE) // nature skills have their own sound
                SoundManager.Instance?.PlayGameSE("SE_UI_training_learn", 1f);
        }
    }

    void OnGameAnsCharSkillReset(sGAME_ANS_CHAR_SKILL_RESET msg)
    {
        if (!Accept(msg)) return;
        Golfers.ResetSkillInfo(msg.resetSkillInfos);
        Golfers.ApplyPointsFromServer((eCHAR_TYPE)msg.charIndex, msg.remainSkillPoint, msg.remainNaturePoint);
        Inventory.SetServerTicket(msg.remainTicket, isNew: false, isAdd: false);
    }
}
