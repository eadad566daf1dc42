using System.Collections;

namespace Plumefrolic;

/// <summary>How much one golfer has learned: a bar that fills, level by level.</summary>
public sealed class UIRoundResultBoardPlayer : Component
{
    /// <summary>The level's number lies over the beginning of the bar.</summary>
    const float HiddenShare = 0.3f;

    public Image m_Face;
    public Image m_CaddieFace;
    public Lettering m_Level;
    public Q4Text m_GainValue;
    public SceneObject m_LevelUp;
    public Slider m_LevelGaugeUI;
    public Q4Text m_TextGainGold;
    public Q4Text m_TextSkillPoint;
    public Q4Text m_TextNatureSkillPoint;
    public ClipPlayer m_playerAnimation;
    public SceneObject m_Marks;

    CharacterSlotData? golfer;

    /// <summary>The bar has come to its end.</summary>
    public bool IsFilled { get; private set; }

    /// <summary>How far the golfer is by the player's own books.</summary>
    public GolferLevel Now => golfer is null ? default : new GolferLevel(golfer.level, (int)golfer.exp);

    public void InitExp(eCHAR_TYPE charType)
    {
        golfer = Golfers.GetHaveCharacterSlot(charType);
        if (golfer is null) return;
        UIUtil.ChangeSprite("Icons/", golfer.icon, m_Face);
        eCADDIE_TYPE caddie = Golfers.GetCaddieMatch(charType);
        m_CaddieFace.Object.Active = caddie < eCADDIE_TYPE.MAX;
        if (caddie < eCADDIE_TYPE.MAX) UIUtil.ShowItemIcon(eITEM_TYPE.CADDIE, (int)caddie, m_CaddieFace);
        m_Level.Content = $"{golfer.level}";
        m_LevelUp.Active = false;
        m_playerAnimation.Play("UI_ROUNDRESULT_NEW_CHARACTER_OPEN");
    }

    /// <param name="gainExp">With all extras.</param>
    /// <param name="additionalExpRate">How many percent of it are extra.</param>
    /// <param name="end">Where the golfer stands now, with the gain.</param>
    public void SetExpAsInGame(int gainExp, int additionalExpRate, GolferLevel end, int gainGold, int charSkillPoint,
        int charNatureSkillPoint)
    {
        int? told = gainExp > 0 && Room.IsSwitchMatchGame ? SwitchMatchManager.Instance.GetCurrentRule()?.winEXP : null;
        (int own, int extra) = SplitExp(gainExp, additionalExpRate, told);
        m_Marks.Active = gainExp > 0;
        SetGainExpAndGoldText(own, extra, gainGold);
        Show(m_TextSkillPoint, "RESULT_SKILL_POINTS", charSkillPoint);
        Show(m_TextNatureSkillPoint, "RESULT_NATURE_POINTS", charNatureSkillPoint);
        StartRoutine(FillGauge(end.Add(-gainExp, CCharacterLevelData.Steps), end));
    }

    /// <summary>What multiplied the last round's pay has nothing to do with a tour's prize.</summary>
    public void SetExpAsCompetitionFinal(int gainExp)
    {
        SetExpAsInGame(gainExp, 0, Now, 0, 0, 0);
        m_Marks.Active = false;
    }

    /// <summary>What the golfer learned by itself, and what came on top of it. Together they are what it has got.</summary>
    /// <param name="told">The first, where a rule says it: reckoned back, it can come out one too low.</param>
    public static (int Own, int Extra) SplitExp(int gain, int additionalExpRate, int? told = null)
    {
        int own = told ?? gain * 100 / (100 + additionalExpRate);
        return (own, gain - own);
    }

    void SetGainExpAndGoldText(int gain, int extra, int gold)
    {
        m_GainValue.text = gain <= 0 ? "" : extra < 1 ? $"+{gain:N0}" : $"+{gain:N0} +{extra:N0}";
        m_TextGainGold.text = gold > 0 ? $"+{gold:N0}" : "";
    }

    static void Show(Q4Text label, string key, int points) => label.text = points > 0 ? CTextData.GetTextFormat(key, points) : "";

    /// <summary>Each level takes the same time.</summary>
    IEnumerator FillGauge(GolferLevel before, GolferLevel end)
    {
        float duration = CGlobalData.Instance.globalDataValue?.animationTimeLevelUpPlayerGauge ?? 1f;
        int highest = CCharacterLevelData.Instance.GetCharacterMaxLevel();
        float start = before.ShareOf(CCharacterLevelData.Steps);
        m_Level.Content = $"{before.Level}";
        for (int level = before.Level; level <= end.Level; level++, start = 0f)
        {
            if (level > before.Level) ActionLevelUp(level);
            float goal = level == end.Level ? end.ShareOf(CCharacterLevelData.Steps) : 1f;
            for (float time = 0f; time < duration && level < highest; time += Clock.Delta)
            {
                SetGauge(start + (goal - start) * time / duration);
                yield return null;
            }
            SetGauge(goal);
        }
        m_GainValue.Object.Active = before.Level < highest;
        IsFilled = true;
    }

    void SetGauge(float share) => m_LevelGaugeUI.Value = HiddenShare + (1f - HiddenShare) * share;

    void ActionLevelUp(int level)
    {
        m_Level.Content = $"{level}";
        m_LevelUp.Active = true;
        m_playerAnimation.Play("UI_ROUNDRESULT_NEW_CHARACTER_LEVELUP");
        SoundManager.Instance?.PlayGameSE("SE_UI_Com_LevelUp", 1f);
    }
}
