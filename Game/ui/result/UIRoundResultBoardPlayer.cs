using System.Collections;

namespace Plumefrolic;

/// <summary>A golfer's gained experience: a bar that fills for each level.</summary>
public sealed class UIRoundResultBoardPlayer : Component
{
    /// <summary>The number of the level covers the start of the bar.</summary>
    const float HiddenFraction = 0.3f;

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

    /// <summary>Whether the bar has reached its end.</summary>
    public bool IsFilled { get; private set; }

    /// <summary>The golfer's level in the player's own data.</summary>
    public GolferLevel CurrentLevel => golfer is null ? default : new GolferLevel(golfer.level, (int)golfer.exp);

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

    /// <param name="gainExp">Including the additional experience.</param>
    /// <param name="additionalExpRate">The additional experience in percent.</param>
    /// <param name="endLevel">The golfer's current level, including the gain.</param>
    public void SetExpAsInGame(int gainExp, int additionalExpRate, GolferLevel endLevel, int gainGold, int charSkillPoint,
        int charNatureSkillPoint)
    {
        int? fixedBasicExp = gainExp > 0 && Room.IsSwitchMatchGame ? SwitchMatches.GetCurrentRule()?.winEXP : null;
        (int basicExp, int extraExp) = SplitExp(gainExp, additionalExpRate, fixedBasicExp);
        m_Marks.Active = gainExp > 0;
        SetGainExpAndGoldText(basicExp, extraExp, gainGold);
        Show(m_TextSkillPoint, "RESULT_SKILL_POINTS", charSkillPoint);
        Show(m_TextNatureSkillPoint, "RESULT_NATURE_POINTS", charNatureSkillPoint);
        StartRoutine(FillGauge(endLevel.Add(-gainExp, CCharacterLevelData.ExperiencePerLevel), endLevel));
    }

    /// <summary>Shows the prize of a tour, without the marks for multiplied rewards of the last round.</summary>
    public void SetExpAsCompetitionFinal(int gainExp)
    {
        SetExpAsInGame(gainExp, 0, CurrentLevel, 0, 0, 0);
        m_Marks.Active = false;
    }

    /// <summary>Divides the gain into the golfer's basic experience and the additional one. Their sum is exactly the gain.</summary>
    /// <param name="fixedBasicExp">The basic experience if a rule defines it, because the calculated value may be too low by one.</param>
    public static (int Basic, int Extra) SplitExp(int gain, int additionalExpRate, int? fixedBasicExp = null)
    {
        int basicExp = fixedBasicExp ?? gain * 100 / (100 + additionalExpRate);
        return (basicExp, gain - basicExp);
    }

    void SetGainExpAndGoldText(int basicExp, int extraExp, int gold)
    {
        m_GainValue.text = basicExp <= 0 ? "" : extraExp < 1 ? $"+{basicExp:N0}" : $"+{basicExp:N0} +{extraExp:N0}";
        m_TextGainGold.text = gold > 0 ? $"+{gold:N0}" : "";
    }

    static void Show(Q4Text label, string key, int points) => label.text = points > 0 ? CTextData.GetTextFormat(key, points) : "";

    /// <summary>Each level takes the same time.</summary>
    IEnumerator FillGauge(GolferLevel startLevel, GolferLevel endLevel)
    {
        float duration = CGlobalData.Instance.globalDataValue?.animationTimeLevelUpPlayerGauge ?? 1f;
        int maxLevel = CCharacterLevelData.Instance.GetCharacterMaxLevel();
        float startFraction = startLevel.GetProgress(CCharacterLevelData.ExperiencePerLevel);
        m_Level.Content = $"{startLevel.Level}";
        for (int level = startLevel.Level; level <= endLevel.Level; level++, startFraction = 0f)
        {
            if (level > startLevel.Level) ActionLevelUp(level);
            float endFraction = level == endLevel.Level ? endLevel.GetProgress(CCharacterLevelData.ExperiencePerLevel) : 1f;
            for (float time = 0f; time < duration && level < maxLevel; time += Clock.Delta)
            {
                SetGauge(startFraction + (endFraction - startFraction) * time / duration);
                yield return null;
            }
            SetGauge(endFraction);
        }
        m_GainValue.Object.Active = startLevel.Level < maxLevel;
        IsFilled = true;
    }

    void SetGauge(float fraction) => m_LevelGaugeUI.Value = HiddenFraction + (1f - HiddenFraction) * fraction;

    void ActionLevelUp(int level)
    {
        m_Level.Content = $"{level}";
        m_LevelUp.Active = true;
        m_playerAnimation.Play("UI_ROUNDRESULT_NEW_CHARACTER_LEVELUP");
        SoundManager.Instance?.PlayGameSE("SE_UI_Com_LevelUp", 1f);
    }
}
