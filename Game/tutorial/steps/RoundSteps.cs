namespace Plumefrolic;

/// <summary>Steps that change the round itself: the golfer's items and abilities, the wind, or whose turn it is.</summary>
static class RoundSteps
{
    const float HoleFadeDuration = 0.3f;

    static CPlayer? OwnGolfer => CPlayerManager.MyPlayerInstance();

    /// <summary>The player's golfer, if it is the one who is playing now.</summary>
    static CPlayer? OwnGolferOnTurn => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true } golfer ? golfer : null;

    public static void SetAutomaticGaugeStop(TutorialStep step)
    {
        if (step.Values.ReadSwitch(0) is not { } isOn) return;
        CGauge.Instance.BGaugePerfectStop = isOn;
        step.Complete();
    }

    public static void GiveItem(TutorialStep step)
    {
        if (!step.Values.TryRead(0, out int id)) return;
        Inventory.AddTutorialSpendItem(id, 1);
        Hud?.GetGameUI<UISpendItem>()?.RefreshEnable();
        step.Complete();
    }

    public static void GiveUp(TutorialStep step)
    {
        Network.SendRoundResult(bGiveup: true);
        step.Complete();
    }

    /// <summary>Takes back the last stroke, but only after the next step has started, which may still need it.</summary>
    public static void TakeBackStroke(TutorialStep step)
    {
        if (OwnGolfer is not { } golfer) return;
        step.Complete();
        golfer.PlayMulligan();
    }

    public static void StartNextTurn(TutorialStep step)
    {
        if (OwnGolfer is not { } golfer) return;
        LocalHost.SingleGameNonMatchPushNextPlayer(golfer);
        step.Complete();
    }

    public static void EndHole(TutorialStep step)
    {
        if (OwnGolfer is null || UIManager.Instance is not { FadeInOut: { } fade } manager) return;
        fade.StartColorFadeInOut(eFadingType.fadeOut, Color.Black, HoleFadeDuration, manager.OverlayCanvasTransform_15, () =>
        {
            LocalHost.EndHole();
            step.Complete();
        }, wait: 0f);
    }

    public static void CheckSkill(TutorialStep step) => CheckSkillCondition(step, static (golfer, skill) =>
        CSkillData.Instance.GetNormalSkillList(golfer.mCharType, int.MaxValue).Exists(learnedSkill => learnedSkill.m_eSkill == skill)
        || golfer.GetNetPlayer()?.mRoundingRecords.mSpecialSkills.Contains(skill) == true);

    public static void CheckSkillUsed(TutorialStep step) => CheckSkillCondition(step, static (golfer, skill) => golfer.IsSkillUse(skill));

    static void CheckSkillCondition(TutorialStep step, Func<CPlayer, SKILL, bool> isMet)
    {
        if (step.Values.TryReadEnum(0, out SKILL skill) && OwnGolfer is { } golfer) step.Branch(isMet(golfer, skill), elseField: 1);
    }

    public static void CheckItemUsed(TutorialStep step)
    {
        if (step.Values.TryReadEnum(0, out eSPEND_TYPE item) && OwnGolfer is { } golfer) step.Branch(golfer.UsesItem(item), elseField: 1);
    }

    /// <summary>Sets power, impact and control for the rest of the lesson, so that everybody can play the shot.</summary>
    public static void SetStats(TutorialStep step)
    {
        StepValues values = step.Values;
        if (OwnGolfer is not { } golfer || !values.TryRead(0, out short power) || !values.TryRead(1, out short impact)
            || !values.TryRead(2, out short control)) return;
        golfer.Stats.SetPlayerStateOverwrite(power, impact, control, mental: 0, putt: 0);
        golfer.Reset();
        step.Complete();
    }

    public static void GiveSkill(TutorialStep step)
    {
        if (!step.Values.TryReadEnum(0, out SKILL skill) || skill == SKILL.NONE || OwnGolferOnTurn is not { } golfer) return;
        golfer.GetSpecialSkill(skill, thishole: true);
        step.Complete();
    }

    public static void RemoveSkills(TutorialStep step)
    {
        if (OwnGolferOnTurn is not { } golfer) return;
        golfer.FoundSkills.RemoveSpecialSkill(normaluse: false, SKILL.COUNT);
        step.Complete();
    }

    public static void SetWind(TutorialStep step)
    {
        if (CSceneMgr.Instance.CurrentScene is SceneMainGame && step.Values.TryRead(0, out int speed)
            && step.Values.TryRead(1, out int angle))
        {
            CTerrain terrain = CTerrain.Instance;
            terrain.SetWind(Math.Clamp(speed, 0, 9), Math.Clamp(angle, 0, 359));
            terrain.LoadWindResource();
        }
        step.Complete();
    }

    public static void SetCaddiesAdvice(TutorialStep step)
    {
        if (OwnGolfer?.m_CPet is { } caddie) caddie.EnableAdvice = step.Values.ReadBool(0, defaultValue: true);
        step.Complete();
    }
}
