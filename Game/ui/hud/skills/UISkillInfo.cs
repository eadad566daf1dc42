using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Where the club meets the ball, which gives the shot its spin, and the special skills found on the course. The golfer keeps the choice;
/// this part shows it.
/// </summary>
public sealed class UISkillInfo : UIGameBase
{
    /// <summary>From the middle of the ball, in the units of its picture.</summary>
    const float Reach = 46f;

    public SceneObject HittingPointObject;
    public UIRect HittingPointImage;
    public UISkillWindowButton m_sUpButton;
    public UISkillWindowButton m_sDownButton;
    public UISkillWindowButton m_sLeftButton;
    public UISkillWindowButton m_sRightButton;
    public UISkillWindowButton m_sFieldSkillButton;
    public UISkillWindowButton m_sFieldSkillButton2;

    SKILL shown = SKILL.RND;

    /// <summary>What each participant was last seen to hold.</summary>
    readonly Dictionary<long, (SKILL First, SKILL Second)> held = [];

    /// <summary>The last one by which a found skill was chosen.</summary>
    public UISkillWindowButton? FoundSkillButton { get; set; }

    static bool Spins(CPlayer golfer) => !golfer.IsPutting() && !Room.IsBuiltInTutorialMode && !Room.IsGameTipMode && !Room.IsNearPinGame
        && CEngine.Instance!.m_nTestUIRemoveForMovie != 2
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
        HittingPointObject.Active = Spins(golfer);
        (SKILL first, SKILL second) = HeldBy(golfer.mVexaID);
        ShowHeldSkills(golfer.mVexaID, first, second);
        SKILL normal = golfer.GetCurSkill(SKILLTYPE.NORMAL);
        if (normal != shown) HittingPointImage.AnchoredPosition = HittingPoint(shown = normal);
    }

    /// <summary>Who takes up a round that was cut off has found its skills long ago.</summary>
    public override void OnInitHole(byte holeIndex)
    {
        foreach (NetPlayer player in Room.Players) held.TryAdd(player.userVexaKey, HeldBy(player.userVexaKey));
    }

    static (SKILL First, SKILL Second) HeldBy(long owner) => Room.GetPlayerByVexaID(owner) is { } participant
        ? (participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1)) : (SKILL.COUNT, SKILL.COUNT);

    /// <summary>A shot has used a skill up, or gives it back. If the same is found after that, it is news.</summary>
    public void NoteHeldSkills(long owner) => held[owner] = HeldBy(owner);

    /// <summary>Only what was found since comes flying in, not what changes its slot or comes back with its owner's turn.</summary>
    public void ShowHeldSkills(long owner, SKILL first, SKILL second)
    {
        (SKILL before, SKILL before2) = held.GetValueOrDefault(owner, (SKILL.COUNT, SKILL.COUNT));
        m_sFieldSkillButton.SetHeldSkill(first, isNew: first != before && first != before2);
        m_sFieldSkillButton2.SetHeldSkill(second, isNew: second != before2 && (second != before || first == second));
        held[owner] = (first, second);
    }

    /// <summary>Whether this button is the chosen one: of two that hold the same skill only one is.</summary>
    public bool IsChosen(UISkillWindowButton button, CPlayer golfer)
    {
        if (!golfer.IsSkillUse(button.Skill)) return false;
        if (m_sFieldSkillButton.Skill != m_sFieldSkillButton2.Skill) return true;
        UISkillWindowButton chosen = FoundSkillButton == m_sFieldSkillButton2 ? m_sFieldSkillButton2 : m_sFieldSkillButton;
        return button == chosen || button != m_sFieldSkillButton && button != m_sFieldSkillButton2;
    }

    /// <summary>A ball that is hit below its middle climbs; one that is hit beside it bends to the other side.</summary>
    public static Vector2 HittingPoint(SKILL skill) => skill switch
    {
        SKILL.LOWSHOT => new Vector2(0f, Reach),
        SKILL.HIGHSHOT => new Vector2(0f, -Reach),
        SKILL.FADESHOT => new Vector2(-Reach, 0f),
        SKILL.DRAWSHOT => new Vector2(Reach, 0f),
        _ => Vector2.Zero,
    };
}
