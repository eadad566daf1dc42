using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Plays a shot with each of the special skills, to check their effects on the course.</summary>
sealed class SkillShots : Scenario
{
    const uint FrontNine = 1010;

    static readonly SKILL[] Skills =
    [
        SKILL.TORNADO, SKILL.BLACKHOLE, SKILL.WORMHOLE, SKILL.BUBBLESHOT, SKILL.JELLYSHOT, SKILL.ROCKETSHOT, SKILL.BURSTBACKSPIN,
        SKILL.WINDBREAKER,
        SKILL.TROUBLEMASTER,
    ];

    static readonly COURSE[] Courses = [COURSE.SKYCASTLE, COURSE.LIONHILL, COURSE.BLUELAGOON];

    public override string Name => "skills";

    public override string Summary => "a shot with each special skill, and through the skill of each course that has one";

    public override string Fly(GamePilot pilot)
    {
        pilot.Start("Title");
        pilot.Until("the lobby is open", static () => GamePilot.IsInLobby);
        var left = new List<string>();
        foreach (SKILL skill in Skills) left.Add($"{skill} {PlayAlone(pilot, skill, $"{skill}"):0.0} m");
        foreach (COURSE course in Courses)
            left.Add($"{course} {PlayAlone(pilot, SKILL.COUNT, $"{course}", () => PlacedShot.LendSkill(course)):0.0} m");
        return "to the cup: " + string.Join(", ", left);
    }

    static float PlayAlone(GamePilot pilot, SKILL skill, string name, Action? prepare = null)
    {
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
        pilot.Until("the golfer aims", static () => Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        prepare?.Invoke();
        float left = Play(pilot, skill, name);
        CEngine.Instance.EndGame();
        pilot.Until("the lobby is open", static () => GamePilot.IsInLobby);
        return left;
    }

    static float Play(GamePilot pilot, SKILL skill, string name)
    {
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        Vector3 back = Vector3.Normalize((terrain.m_sTShotPos - cup) with { Y = 0f });
        CPlayer golfer = Golfer!;
        golfer.SetPosition(terrain.GetTerrainHeightPosition(cup + back * 105f) + Vector3.UnitY * CConst.BALL_RADIUS);
        golfer.Reset();
        golfer.SetState(PLAYERSTATE.PS_AIM);
        if (skill != SKILL.COUNT) golfer.SetSkill(skill, observeshot: false);
        pilot.Seconds(2f);
        pilot.Picture($"{name}-aim");
        golfer.ShotButtonAction();
        if (golfer.PlayerState == PLAYERSTATE.PS_AIM) golfer.ShotButtonAction();
        pilot.Until("", static () => CGauge.Instance.IsGaugeShotAble());
        CGauge.Instance.ChangeCursorTime(eIMPACT_ZONE.PERFECT, 0f, true);
        golfer.ShotButtonAction();
        pilot.Until("", static () => Golfer!.PlayerState == PLAYERSTATE.PS_SHOT);
        for (int i = 0; i < 3 && golfer.PlayerState == PLAYERSTATE.PS_SHOT; i++)
        {
            pilot.Seconds(i == 0 ? 0.3f : 2.4f);
            pilot.Picture($"{name}-{i}");
        }
        pilot.Until($"{name} rests", () => golfer.PlayerState != PLAYERSTATE.PS_SHOT, 90f);
        return CUtil.GetDistXZ(CPhysics.Instance.BallStoppedPosition, cup);
    }

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();
}
