/*
 * Plays one shot per special skill and one per course skill, and reports how far from the cup each
 * ball rests. Run calls PlayRound for each of them, which starts a round from the lobby, lets
 * PlayShot do the aiming, striking and photographing, and returns to the lobby. Each shot starts
 * from the same place, 105 metres from the cup, so the results can be compared.
 */
using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Plays a shot with each of the special skills, to check their effects on the course.</summary>
sealed class SkillShots : Scenario
{
    const uint FrontNineStage = 1010;

    static readonly SKILL[] Skills =
    [
        SKILL.TORNADO, SKILL.BLACKHOLE, SKILL.WORMHOLE, SKILL.BUBBLESHOT, SKILL.JELLYSHOT, SKILL.ROCKETSHOT, SKILL.BURSTBACKSPIN,
        SKILL.WINDBREAKER, SKILL.TROUBLEMASTER,
    ];

    static readonly COURSE[] Courses = [COURSE.SKYCASTLE, COURSE.LIONHILL, COURSE.BLUELAGOON];

    public override string Name => "skills";

    public override string Summary => "a shot with each special skill, and through the skill of each course that has one";

    public override string Run(GamePilot pilot)
    {
        pilot.Start("Title");
        pilot.WaitUntil("the lobby is open", static () => GamePilot.IsInLobby);
        var distancesToCup = new List<string>();
        foreach (SKILL skill in Skills) distancesToCup.Add($"{skill} {PlayRound(pilot, skill, $"{skill}"):0.0} m");
        // SKILL.COUNT stands for no skill of the golfer's own. The course's skill is added by the
        // callback instead, which needs a running round and so is called only once the golfer
        // aims.
        foreach (COURSE course in Courses)
            distancesToCup.Add($"{course} {PlayRound(pilot, SKILL.COUNT, $"{course}", () => PlacedShot.AddCourseSkill(course)):0.0} m");
        return "to the cup: " + string.Join(", ", distancesToCup);
    }

    static float PlayRound(GamePilot pilot, SKILL skill, string name, Action? prepare = null)
    {
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNineStage, 1);
        pilot.WaitUntil("the golfer aims", static () => Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        prepare?.Invoke();
        float distanceToCup = PlayShot(pilot, skill, name);
        CEngine.Instance.EndGame();
        // The next round is started from the lobby, so this one has to be left completely first.
        pilot.WaitUntil("the lobby is open", static () => GamePilot.IsInLobby);
        return distanceToCup;
    }

    static float PlayShot(GamePilot pilot, SKILL skill, string name)
    {
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        Vector3 towardsTee = Vector3.Normalize((terrain.m_sTShotPos - cup) with { Y = 0f });
        CPlayer golfer = Golfer!;
        golfer.SetPosition(terrain.GetTerrainHeightPosition(cup + towardsTee * 105f) + Vector3.UnitY * CConst.BALL_RADIUS);
        golfer.Reset();
        golfer.SetState(PLAYERSTATE.PS_AIM);
        if (skill != SKILL.COUNT) golfer.SetSkill(skill, observeshot: false);
        pilot.WaitSeconds(2f);
        pilot.TakePicture($"{name}-aim");
        golfer.ShotButtonAction();
        // The first press may leave the golfer aiming; only then is a second one needed to go on
        // to the gauge.
        if (golfer.PlayerState == PLAYERSTATE.PS_AIM) golfer.ShotButtonAction();
        pilot.WaitUntil("", static () => CGauge.Instance.IsGaugeShotAble());
        // Puts the cursor on the perfect zone before the press that strikes, so that timing
        // doesn't spoil the shot.
        CGauge.Instance.ChangeCursorTime(eIMPACT_ZONE.PERFECT, 0f, true);
        golfer.ShotButtonAction();
        pilot.WaitUntil("", static () => Golfer!.PlayerState == PLAYERSTATE.PS_SHOT);
        // Takes pictures about 0.3, 2.7 and 5.1 seconds after the strike, and fewer if the ball
        // rests sooner.
        for (int i = 0; i < 3 && golfer.PlayerState == PLAYERSTATE.PS_SHOT; i++)
        {
            pilot.WaitSeconds(i == 0 ? 0.3f : 2.4f);
            pilot.TakePicture($"{name}-{i}");
        }
        pilot.WaitUntil($"{name} rests", () => golfer.PlayerState != PLAYERSTATE.PS_SHOT, 90f);
        // Measures from where the physics stopped the ball, not from the golfer's position.
        return CUtil.GetDistXZ(CPhysics.Instance.BallStoppedPosition, cup);
    }

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();
}
