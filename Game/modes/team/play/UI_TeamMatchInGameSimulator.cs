using System.Collections;
using System.Numerics;
using static pv.PLAYERANIMATION;

namespace Plumefrolic;

/// <summary>One team in the broadcast: its ball on the map, its golfer, and their data.</summary>
public sealed class UI_TeamMatchInGameSimulator : Component
{
    /// <summary>The sideways curve of a shot on the map, relative to its length.</summary>
    const float CurveRatio = 0.25f;

    const float PuttSeconds = 2f;

    static readonly PLAYERANIMATION[] BlueGood = [PA_TEAMMATCH_GOOD, PA_TEAMMATCH_GOOD02], BlueBad = [PA_TEAMMATCH_BAD, PA_TEAMMATCH_BAD02],
        RedGood = [PA_TEAMMATCH_M_GOOD, PA_TEAMMATCH_M_GOOD02], RedBad = [PA_TEAMMATCH_M_BAD, PA_TEAMMATCH_M_BAD02];

    public UI_CharacterRenderTexture m_Character;
    public UI_TeamMatchInGame_Profile m_Profile;
    public UI_TeamMatchInGame_Character[] m_CharacterIcon;
    public UI_TeamMatchInGame_Stat m_StatBorad;
    public UI_TeamMatchInGame_Record m_RecordBorad;
    public SceneObject m_Info;
    public UI_TeamMatchInGame_Feed m_Feed;
    public UI_TeamMatchInGame_Skill m_Skill;
    public bool m_IsRed;

    public float m_FlightSeconds = 1.5f;

    HoleMap map;
    UI_TeamMatchInGame_Ball ball;
    TeamMatchSimulationData team = new();
    int holeIndex;
    PLAYERANIMATION lastReaction = PA_COUNT;

    public TeamMatchShotData Hole => team.ShotDatas[holeIndex];

    public bool IsHoleOver => Hole.PlayShotCount >= Hole.ShotDatas.Count;

    /// <summary>The playing speed. It also affects a ball that is already flying.</summary>
    public float Speed { get; set; } = 1f;

    /// <summary>Whether the next stroke is being shown.</summary>
    public bool IsShooting { get; private set; }

    public void Initalized(TeamMatchSimulationData simulationData, HoleMap holeMap, UI_TeamMatchInGame_Ball ownBall)
    {
        (team, map, ball) = (simulationData, holeMap, ownBall);
        m_Profile.SetInit(team.UserInfo);
        m_Feed.Object.Active = m_Info.Active = ball.m_TurnObject.Active = false;
    }

    public void HoleInitalized(int hole)
    {
        holeIndex = hole;
        Hole.ShotComplete(0);
        SetTurn(false); // a stroke may have been interrupted
        m_Feed.Object.Active = m_Skill.Object.Active = false;
        ball.SetPosition(map.ToMapPosition(Hole.MatchShotBase.TeePos));
        ball.m_BallCount.text = "";
        eCHAR_TYPE golfer = Hole.MatchShotBase.DeckInfo.charType;
        ball.m_TurnText.text = CTextData.GetTextFormat("TEAM_HITS", CUtil.GetCharacterName(golfer));
        for (int i = 0; i < m_CharacterIcon.Length; i++) m_CharacterIcon[i].SetUI(team.ShotDatas, hole + i);
        m_Character.Show(Hole.MatchShotBase.DeckInfo, eAnimatorType.TEAMMATCH);
        m_Character.ShowDriver(Hole.MatchShotBase.DeckInfo);
        Play(m_IsRed ? PA_TEAMMATCH_M_APPEAR : PA_TEAMMATCH_APPEAR);
        ShowInfo();
    }

    /// <summary>Shows the ball and the strokes at the end of the hole.</summary>
    public void ShowFinalState()
    {
        ball.SetPosition(map.ToMapPosition(Hole.ShotDatas[^1].EndPos));
        SetStrokeCount(Hole.ShotDatas.Count);
    }

    void SetStrokeCount(int strokes)
    {
        Hole.ShotComplete(strokes);
        ball.m_BallCount.text = $"{strokes}";
        ShowInfo();
    }

    void ShowInfo()
    {
        m_StatBorad.Set(Hole);
        m_RecordBorad.Set(team.ShotDatas[..(holeIndex + 1)]);
    }

    /// <summary>Opens or closes the details of the golfer and the team.</summary>
    public void OnOpenInfo() => m_Info.Active = !m_Info.Active;

    /// <summary>Shows the team's next stroke. Does nothing if the team has holed out.</summary>
    public IEnumerator OnShot()
    {
        if (IsHoleOver) yield break;
        TeamMatchShotInfo shot = Hole.ShotDatas[Hole.PlayShotCount];
        ball.Transform.MoveToFront();
        if (!shot.IsPutt) PlayReaction(shot);
        if (shot.SkillUse) yield return m_Skill.SetSkill(Hole.Skill, isUse: true, Speed);
        yield return shot.IsPutt ? AnimatePutt(shot) : AnimateFlight(shot);
        SetStrokeCount(Hole.PlayShotCount + 1);
        if (!shot.IsPutt) PlayReaction(shot);
        if (HasFoundSkill(shot)) yield return m_Skill.SetSkill(Hole.Skill, isUse: false, Speed);
        if (shot.IsHoleInOne || shot.ShotInfoType == eShotInfoType.CHIP_IN)
            yield return m_Feed.SetInit(shot, team.UserInfo, Hole.MatchShotBase.DeckInfo.charType);
    }

    /// <summary>Skills lie on fairways, so a drive that missed the fairway hasn't found any.</summary>
    bool HasFoundSkill(TeamMatchShotInfo shot) =>
        shot is { ShotInfoType: eShotInfoType.TEE_SHOT, ShotEndTerrain: TERRAINGROUP.TG_FAIRWAY } && Hole.Skill != SKILL.NONE;

    public void SetTurn(bool isOn) => ball.m_TurnObject.Active = IsShooting = isOn;

    /// <summary>Puts the ball back after it went into the water or out of bounds.</summary>
    public void ReturnBall(TeamMatchShotInfo shot) => ball.SetPosition(map.ToMapPosition(shot.StartPos));

    IEnumerator AnimateFlight(TeamMatchShotInfo shot)
    {
        Vector2 size = map.Rect.Size;
        (Vector2 start, Vector2 end) = (map.ToMapPosition(shot.StartPos), map.ToMapPosition(shot.EndPos));
        Vector2 offset = (end - start) * size;
        // curved upwards, like a flight
        Vector2 curve = new Vector2(-offset.Y, offset.X) * (offset.X < 0f ? -CurveRatio : CurveRatio) / size;
        for (float fraction = 0f; fraction < 1f; fraction += Clock.Delta * Speed / m_FlightSeconds)
        {
            float angle = fraction * MathF.PI;
            ball.SetPosition(Vector2.Lerp(start, end, (1f - MathF.Cos(angle)) / 2f) + curve * MathF.Sin(angle));
            yield return null;
        }
        ball.SetPosition(end);
    }

    IEnumerator AnimatePutt(TeamMatchShotInfo shot)
    {
        (Vector2 start, Vector2 end) = (map.ToMapPosition(shot.StartPos), map.ToMapPosition(shot.EndPos));
        for (float fraction = 0f; fraction < 1f; fraction += Clock.Delta * Speed / PuttSeconds)
        {
            ball.SetPosition(Vector2.Lerp(start, end, fraction));
            yield return null;
        }
        ball.SetPosition(end);
    }

    void PlayReaction(TeamMatchShotInfo shot)
    {
        if (IsReacting) return;
        bool isGood = HasFoundSkill(shot) || shot.ShotImpactResult == eIMPACT_ZONE.PERFECT || shot.ShotEndTerrain == TERRAINGROUP.TG_GREEN;
        bool isBad = shot.ShotImpactResult == eIMPACT_ZONE.GOOD
            || shot.ShotEndTerrain is TERRAINGROUP.TG_EDGE or >= TERRAINGROUP.TG_SEMIROUGH and <= TERRAINGROUP.TG_WATERHAZARD;
        if (!isGood && !isBad) return;
        PLAYERANIMATION[] reactions = m_IsRed ? isGood ? RedGood : RedBad : isGood ? BlueGood : BlueBad;
        Play(lastReaction = reactions[RandomSource.Shared.Range(0, reactions.Length)]);
    }

    /// <param name="result">The hole's result for this team.</param>
    public void EndHole(eRESULT result) => Play(lastReaction = (m_IsRed, result) switch
    {
        (false, eRESULT.WINNER) => PA_TEAMMATCH_WIN,
        (false, eRESULT.LOSE) => PA_TEAMMATCH_LOSE,
        (false, _) => PA_TEAMMATCH_DRAW,
        (true, eRESULT.WINNER) => PA_TEAMMATCH_M_WIN,
        (true, eRESULT.LOSE) => PA_TEAMMATCH_M_LOSE,
        _ => PA_TEAMMATCH_M_DRAW,
    });

    /// <summary>Whether the golfer is still reacting to a stroke or a hole.</summary>
    public bool IsReacting => IsPlaying(lastReaction);

    bool IsPlaying(PLAYERANIMATION reaction) =>
        reaction != PA_COUNT && m_Character.Golfer is { } golfer && golfer.IsAnimatorPlayingAnimation(reaction)
        && golfer.AnimationTime < golfer.AnimationLength;

    void Play(PLAYERANIMATION animation) => m_Character.Golfer?.PlayAnimation(animation, crossfade: true, replay: true);
}
