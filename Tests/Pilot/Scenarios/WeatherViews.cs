using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Shows everything around a shot: light, air, guides and cups.</summary>
sealed class WeatherViews : Scenario
{
    const uint FrontNine = 1010;
    const uint BackNine = 1011;

    public override string Name => "weather";

    public override string Summary => "the first hole in each weather and wind, with its guides and with several cups";

    static CPlayer Golfer => CPlayerManager.CurPlayerInstance()!;

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        Play(pilot, FrontNine, 1);
        for (WEATHERTYPE weather = WEATHERTYPE.DEFAULT; weather < WEATHERTYPE.COUNT; weather++)
        {
            CTerrain.Instance.SetWeather(weather);
            Q4.CameraManager.Instance.ChangeState("FixedCamera");
            pilot.Seconds(3f);
            pilot.Picture($"{weather}-tee");
            Q4.CameraManager.Instance.ChangeState("QuarterViewCamera");
            pilot.Seconds(1.25f);
            pilot.Picture($"{weather}-above");
        }
        ShowWind(pilot);
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new InGameSpecialRuleData
        {
            ruleType = eSPECIAL_RULE_CATEGORY.HOLE_COUNT, ruleInfoIndex = [1], ruleInfoIndexString = "1,1|2,2|3,3|4,1|5,1",
        });
        CTerrain.Instance.InitHole();
        Golfer.SetPosition(CTerrain.Instance.GetBallPosition(CTerrain.Instance.GetHolePos() - new Vector3(0f, 0f, 24f)));
        Golfer.Reset();
        Golfer.SetState(PLAYERSTATE.PS_AIM);
        pilot.Seconds(2f);
        pilot.Picture("several-cups");
        Play(pilot, BackNine, 9);
        pilot.Seconds(3f);
        pilot.Picture("harbour-lights");
        Golfer.SetPosition(CTerrain.Instance.GetBallPosition(CTerrain.Instance.GetHolePos() + new Vector3(0f, 0f, -7f)));
        Golfer.Reset();
        Golfer.SetState(PLAYERSTATE.PS_AIM);
        pilot.Seconds(2f);
        pilot.Picture("putt-by-night");
        LookAround(pilot);
        return Cost(pilot);
    }

    /// <summary>Looks at the clubhouse and the lighthouse.</summary>
    static void LookAround(GamePilot pilot)
    {
        PlacedShot.LookFrom(new Vector3(-112f, 9f, 420f), new Vector3(-140f, 5f, 460f));
        pilot.Picture("clubhouse");
        PlacedShot.LookFrom(new Vector3(-100f, 12f, 440f), new Vector3(-166f, 11f, 412f));
        pilot.Picture("lighthouse");
    }

    /// <summary>Measures the cost of the air effects, alternately with and without them, because the machine may have other work.</summary>
    static string Cost(GamePilot pilot)
    {
        const int Turns = 6, Frames = 15;
        double with = 0, without = 0;
        CTerrain.Instance.SetWind(8, 90);
        for (int i = 0; i < Turns; i++)
        {
            CTerrain.Instance.Reset();
            pilot.Seconds(1.5f);
            with += Measure();
            CTerrain.Instance.TurnOffEnvironmentEffect();
            without += Measure();
        }
        return $"a frame takes {with:0.0} ms in strong wind, {without:0.0} ms without the air";

        double Measure()
        {
            double start = pilot.RealSeconds;
            pilot.DrawFrames(Frames);
            return (pilot.RealSeconds - start) * 1000 / Frames / Turns;
        }
    }

    /// <summary>The air effects change with each stance.</summary>
    static void ShowWind(GamePilot pilot)
    {
        CTerrain.Instance.SetWeather(WEATHERTYPE.DEFAULT);
        Q4.CameraManager.Instance.ChangeState("FixedCamera");
        for (int speed = 2; speed <= 8; speed += 2)
        {
            CTerrain.Instance.SetWind(speed, speed * 45);
            CTerrain.Instance.Reset();
            pilot.Seconds(4f);
            pilot.Picture($"wind-{speed}");
        }
    }

    static void Play(GamePilot pilot, uint stage, byte hole)
    {
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, stage, hole);
        pilot.Until("the hole is announced", static () => Golfer is { PlayerState: PLAYERSTATE.PS_INTRO }, 60f);
        pilot.Until("the golfer aims", static () => Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }
}
