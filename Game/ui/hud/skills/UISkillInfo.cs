using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The point where the club hits the ball, which gives the shot its spin, and the special skills that were found on the course. The choice
/// itself is stored in the golfer.
/// </summary>
public sealed class UISkillInfo : UIGameBase
{
    /// <summary>The distance from the middle of the ball, in units of its picture.</summary>
    const float HittingPointDistance = 46f;

    public SceneObject HittingPointObject;
    public UIRect HittingPointImage;
    public UISkillWindowButton m_sUpButton;
    public UISkillWindowButton m_sDownButton;
    public UISkillWindowButton m_sLeftButton;
    public UISkillWindowButton m_sRightButton;
    public UISkillWindowButton m_sFieldSkillButton;
    public UISkillWindowButton m_sFieldSkillButton2;

    SKILL displayedSkill = SKILL.RND;

    /// <summary>The last known skills of each participant.</summary>
    readonly Dictionary<long, (SKILL First, SKILL Second)> lastKnownSkills = [];

    /// <summary>The last button with which a found skill was chosen.</summary>
    public UISkillWindowButton? LastFoundSkillButton { get; set; }

    static bool CanSpin(CPlayer golfer) => !golfer.IsPutting() && !Room.IsBuiltInTutorialMode && !Room.IsGameTipMode && !Room.IsNearPinGame
        && GameEngine.m_nTestUIRemoveForMovie != 2
        && (golfer.GetNormalSkillList().Count > 0 || SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.ONLY_ACTIVITY) is not null
            || Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE);

    protected override void OnCreated()
    {
        m_sUpButton.SetSkill(SKILL.LOWSHOT);
        m_sDownButton.SetSkill(SKILL.HIGHSHOT);
        m_sLeftButton.SetSkill(SKILL.FADESHOT);
        m_sRightButton.SetSkill(SKILL.DRAWSHOT);
    }

    protected override void OnFrame()
    {
        if (Golfer is not { } golfer) return;
        HittingPointObject.Active = CanSpin(golfer);
        (SKILL first, SKILL second) = GetFoundSkills(golfer.mVexaID);
        ShowFoundSkills(golfer.mVexaID, first, second);
        SKILL normal = golfer.GetCurSkill(SKILLTYPE.NORMAL);
        if (normal != displayedSkill) HittingPointImage.AnchoredPosition = GetHittingPoint(displayedSkill = normal);
    }

    /// <summary>Skills that were found before an interruption of the round aren't new.</summary>
    public override void OnInitHole(byte holeIndex)
    {
        foreach (NetPlayer player in Room.Players) lastKnownSkills.TryAdd(player.userVexaKey, GetFoundSkills(player.userVexaKey));
    }

    static (SKILL First, SKILL Second) GetFoundSkills(long owner) => Room.GetPlayerByVexaID(owner) is { } participant
        ? (participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1)) : (SKILL.COUNT, SKILL.COUNT);

    /// <summary>Called when a shot has used up a skill or returned it. If the same one is found again, it counts as new.</summary>
    public void RememberFoundSkills(long owner) => lastKnownSkills[owner] = GetFoundSkills(owner);

    /// <summary>Only newly found skills fly in, not those that change their slot or reappear with their owner's turn.</summary>
    public void ShowFoundSkills(long owner, SKILL first, SKILL second)
    {
        (SKILL previousFirst, SKILL previousSecond) = lastKnownSkills.GetValueOrDefault(owner, (SKILL.COUNT, SKILL.COUNT));
        m_sFieldSkillButton.SetFoundSkill(first, isNew: first != previousFirst && first != previousSecond);
        m_sFieldSkillButton2.SetFoundSkill(second, isNew: second != previousSecond && (second != previousFirst || first == second));
        lastKnownSkills[owner] = (first, second);
    }

    /// <summary>Whether this button is the chosen one. If two buttons hold the same skill, only one of them is.</summary>
    public bool IsChosen(UISkillWindowButton button, CPlayer golfer)
    {
        if (!golfer.IsSkillUse(button.Skill)) return false;
        if (m_sFieldSkillButton.Skill != m_sFieldSkillButton2.Skill) return true;
        UISkillWindowButton chosen = LastFoundSkillButton == m_sFieldSkillButton2 ? m_sFieldSkillButton2 : m_sFieldSkillButton;
        return button == chosen || button != m_sFieldSkillButton && button != m_sFieldSkillButton2;
    }

    /// <summary>A ball that is hit below its middle flies higher, and one that is hit on one side curves to the other.</summary>
    public static Vector2 GetHittingPoint(SKILL skill) => skill switch
    {
        SKILL.LOWSHOT => new Vector2(0f, HittingPointDistance),
        SKILL.HIGHSHOT => new Vector2(0f, -HittingPointDistance),
        SKILL.FADESHOT => new Vector2(-HittingPointDistance, 0f),
        SKILL.DRAWSHOT => new Vector2(HittingPointDistance, 0f),
        _ => Vector2.Zero,
    };
}
