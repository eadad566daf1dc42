using System.Collections;

namespace Plumefrolic;

/// <summary>Improves a random nature skill of a golfer. A ring moves over them, slows down and stops at the result.</summary>
public sealed class UI_CharacterSkillSpeciality : Component
{
    const string DrawBlockKey = "GachaDirection";

    /// <summary>The longest time between two steps of the ring, in seconds.</summary>
    const float MaxStepDuration = 0.4f;

    /// <summary>Hidden while the player reads about a skill. The button remains visible.</summary>
    public SceneObject m_Wind;
    public Q4Button m_skillUpgradeButton;
    public Q4Text m_Price;
    public Color m_Enough;
    public Color m_Short;
    public Q4Text m_NoInfo;

    eCHAR_TYPE golfer;
    List<UI_CharacterSkillIcon> natureIcons = [];
    Dictionary<int, int> shownLevels = [];

    /// <summary>The last improved skill, until another golfer is shown.</summary>
    CharacterSkillData? improvedSkill;

    /// <summary>Whether the ring is moving. The page isn't updated during that time.</summary>
    public bool IsDrawing { get; private set; }

    IEnumerable<CharacterSkillData> NatureSkills => natureIcons.Select(static icon => icon.Skill);
    IEnumerable<CharacterSkillData> LearnableSkills => NatureSkills.Where(skill => Skills.CanLearn(golfer, skill));

    public void Show(eCHAR_TYPE shownGolfer, List<UI_CharacterSkillIcon> icons)
    {
        if (shownGolfer != golfer) improvedSkill = null;
        (golfer, natureIcons) = (shownGolfer, icons);
        shownLevels = icons.ToDictionary(static icon => icon.Skill.group_idx,
            icon => Golfers.GetSkillLevel(shownGolfer, icon.Skill.group_idx));
        m_Price.text = $"{icons.FirstOrDefault()?.Skill.Price}";
        m_Price.KeepsColorWhenDisabled = icons.FirstOrDefault() is { } anyIcon && !CharacterSkillManager.CanPay(shownGolfer, anyIcon.Skill);
        m_Price.Color = m_Price.KeepsColorWhenDisabled ? m_Short : m_Enough;
        m_skillUpgradeButton.Interactable = LearnableSkills.Any();
        m_NoInfo.text = LearnableSkills.Any() ? CTextData.GetText("GOLFER_WIND_DECIDES") : GetBlockReason();
        if (m_Wind.Active && icons.Find(icon => icon.Skill == improvedSkill) is { } icon) ShowImprovement(icon);
    }

    /// <summary>The reason why no draw is possible: missing points, a required level, or nothing left to improve.</summary>
    string GetBlockReason()
    {
        if (NatureSkills.Any(skill => Skills.IsImprovable(golfer, skill)))
            return UI_CharacterSkillDetail.GetNextPointsText(golfer, eCHAR_POINT.NATURE);
        int[] requiredLevels =
            [.. NatureSkills.Where(skill => !CharacterSkillManager.IsComplete(golfer, skill))
                .Select(skill => Skills.GetLevelLock(golfer, skill))];
        return requiredLevels.Length == 0 ? CTextData.GetText("GOLFER_SKILL_DONE")
            : CTextData.GetTextFormat("GOLFER_SKILL_LEVEL", requiredLevels.Min());
    }

    void ShowImprovement(UI_CharacterSkillIcon icon)
    {
        // reset meanwhile
        if (Skills.GetCharacterSkillData(icon.Skill.group_idx, shownLevels[icon.Skill.group_idx]) is not { } level) return;
        icon.ShowCursor(true);
        m_NoInfo.text = CTextData.GetTextFormat("GOLFER_WIND_CHOSE", level.GetNameStr(), level.GetDescStr());
    }

    /// <summary>Starts the draw. The skill in the request only identifies the golfer's nature.</summary>
    public void StartDraw()
    {
        if (LearnableSkills.FirstOrDefault() is not { } anySkill) return;
        IsDrawing = true;
        Network.GAME_REQ_CHAR_SKILL_UPGRADE(golfer, anySkill.group_idx, anySkill.idx, eCHAR_POINT.NATURE)
            .Await(() => StartRoutine(AnimateDraw()), EndDrawing);
    }

    IEnumerator AnimateDraw()
    {
        UIManager.Instance?.AddUITouchBlock(DrawBlockKey);
        List<UI_CharacterSkillIcon> candidates = [.. natureIcons.Where(icon => shownLevels[icon.Skill.group_idx] < icon.Skill.maxSkill)];
        int drawnIndex = candidates.FindIndex(icon => Golfers.GetSkillLevel(golfer,
            icon.Skill.group_idx) > shownLevels[icon.Skill.group_idx]);
        int fastSteps = Skills.GetNatureStepCount(NATURE_SKILL_ANI_TYPE.FAST),
            slowSteps = Skills.GetNatureStepCount(NATURE_SKILL_ANI_TYPE.SLOW);
        int firstIndex = candidates.Count == 0 ? 0
            : ((drawnIndex - fastSteps - slowSteps) % candidates.Count + candidates.Count) % candidates.Count;
        for (int i = 0; drawnIndex >= 0 && i <= fastSteps + slowSteps; i++)
        {
            UI_CharacterSkillIcon highlightedIcon = candidates[(firstIndex + i) % candidates.Count];
            foreach (UI_CharacterSkillIcon icon in natureIcons) icon.ShowCursor(icon == highlightedIcon);
            SoundManager.Instance?.PlayGameSE("SE_UI_training_count", 1f);
            NATURE_SKILL_ANI_TYPE phase = i < fastSteps ? NATURE_SKILL_ANI_TYPE.FAST
                : i < fastSteps + slowSteps ? NATURE_SKILL_ANI_TYPE.SLOW : NATURE_SKILL_ANI_TYPE.RESULT;
            yield return Wait.Seconds(Math.Min(MaxStepDuration, 1f / Skills.GetNatureSpeed(phase)));
        }
        SoundManager.Instance?.PlayGameSE("SE_UI_training_learn", 1f);
        improvedSkill = drawnIndex >= 0 ? candidates[drawnIndex].Skill : null;
        EndDrawing();
    }

    void EndDrawing()
    {
        IsDrawing = false;
        UIManager.Instance?.RemoveUITouchBlock(DrawBlockKey);
        UIWindowManager.Instance?.RefreshRender(false);
    }

    /// <summary>Ends the animation if the player leaves early. The skill has been learned anyway.</summary>
    protected override void OnDisabled()
    {
        if (!IsDrawing) return;
        IsDrawing = false;
        UIManager.Instance?.RemoveUITouchBlock(DrawBlockKey);
    }

    public void OnPercentageInfo()
    {
        int improvableCount = NatureSkills.Count(skill => Skills.IsImprovable(golfer, skill)); // whether or not there are points for it now
        UIWindowManager.Instance?.ShowMessagePopup(improvableCount == 0
            ? GetBlockReason() : CTextData.GetTextFormat("GOLFER_WIND_ODDS", $"{100f / improvableCount:0.#}"));
    }
}
