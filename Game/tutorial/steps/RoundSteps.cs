namespace Plumefrolic;

/// <summary>Steps that change the round itself: the golfer's items and abilities, the wind, or whose turn it is.</summary>
static class RoundSteps
{
    const float HoleFade = 0.3f;

    static CPlayer? Own => CPlayerManager.MyPlayerInstance();

    /// <summary>The player's golfer, if it is the one who is playing now.</summary>
    static CPlayer? Playing => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true } golfer ? golfer : null;

    public static void StopGaugeByItself(TutorialStep step)
    {
        if (step.Values.Switch(0) is not { } on) return;
        CGauge.Instance.BGaugePerfectStop = on;
        step.Done();
    }

    public static void GiveItem(TutorialStep step)
    {
        if (!step.Values.Read(0, out int id)) return;
        Bag.AddTutorialSpendItem(id, 1);
        Hud?.GetGameUI<UISpendItem>()?.RefreshEnable();
        step.Done();
    }

    public static void GiveUp(TutorialStep step)
    {
        Network.SendRoundResult(bGiveup: true);
        step.Done();
    }

    /// <summary>Takes back the last stroke, but only after the next step has started, which may still need it.</summary>
    public static void TakeBackStroke(TutorialStep step)
    {
        if (Own is not { } golfer) return;
        step.Done();
        golfer.PlayMulligan();
    }

    public static void GoOn(TutorialStep step)
    {
        if (Own is not { } golfer) return;
        LocalHost.SingleGameNonMatchPushNextPlayer(golfer);
        step.Done();
    }

    public static void EndHole(TutorialStep step)
    {
        if (Own is null || UIManager.Instance is not { FadeInOut: { } fade } manager) return;
        fade.StartColorFadeInOut(eFadingType.fadeOut, Color.Black, HoleFade, manager.OverlayCanvasTransform_15, () =>
        {
            LocalHost.EndHole();
            step.Done();
        }, wait: 0f);
    }

    public static void CheckSkill(TutorialStep step) => Check(step, static (golfer, skill) =>
        CSkillData.Instance.GetNormalSkillList(golfer.mCharType, int.MaxValue).Exists(known => known.m_eSkill == skill)
        || golfer.GetNetPlayer()?.mRoundingRecords.mSpecialSkills.Contains(skill) == true);

    public static void CheckSkillUsed(TutorialStep step) => Check(step, static (golfer, skill) => golfer.IsSkillUse(skill));

    static void Check(TutorialStep step, Func<CPlayer, SKILL, bool> has)
    {
        if (step.Values.Name(0, out SKILL skill) && Own is { } golfer) step.Choose(has(golfer, skill), otherField: 1);
    }

    public static void CheckItemUsed(TutorialStep step)
    {
        if (step.Values.Name(0, out eSPEND_TYPE item) && Own is { } golfer) step.Choose(golfer.HasSpent(item), otherField: 1);
    }

    /// <summary>Sets power, impact and control for the rest of the lesson, so that everybody can play the shot.</summary>
    public static void SetStats(TutorialStep step)
    {
        StepValues values = step.Values;
        if (Own is not { } golfer || !values.Read(0, out short power) || !values.Read(1, out short impact)
            || !values.Read(2, out short control)) return;
        golfer.Stats.SetPlayerStateOverwrite(power, impact, control, mental: 0, putt: 0);
        golfer.Reset();
        step.Done();
    }

    public static void GiveSkill(TutorialStep step)
    {
        if (!step.Values.Name(0, out SKILL skill) || skill == SKILL.NONE || Playing is not { } golfer) return;
        golfer.GetSpecialSkill(skill, thishole: true);
        step.Done();
    }

    public static void RemoveSkills(TutorialStep step)
    {
        if (Playing is not { } golfer) return;
        golfer.Found.RemoveSpecialSkill(normaluse: false, SKILL.COUNT);
        step.Done();
    }

    public static void SetWind(TutorialStep step)
    {
        if (CSceneMgr.Instance.CurrentScene is SceneMainGame && step.Values.Read(0, out int speed) && step.Values.Read(1, out int angle))
        {
            CTerrain terrain = CTerrain.Instance;
            terrain.SetWind(Math.Clamp(speed, 0, 9), Math.Clamp(angle, 0, 359));
            terrain.LoadWindResource();
        }
        step.Done();
    }

    public static void SetCaddiesAdvice(TutorialStep step)
    {
        if (Own?.m_CPet is { } caddie) caddie.EnableAdvice = step.Values.Flag(0, missing: true);
        step.Done();
    }
}
