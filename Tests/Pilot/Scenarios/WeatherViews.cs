using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Shows everything around a shot: light, air, guides and cups.</summary>
sealed class WeatherViews : Scenario
{
    const uint FrontNineStage = 1010;
    const uint BackNineStage = 1011;

    public override string Name => "weather";

    public override string Summary => "the first hole in each weather and wind, with its guides and with several cups";

    static CPlayer Golfer => CPlayerManager.CurPlayerInstance()!;

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        StartHole(pilot, FrontNineStage, 1);
        for (WEATHERTYPE weather = WEATHERTYPE.DEFAULT; weather < WEATHERTYPE.COUNT; weather++)
        {
            CTerrain.Instance.SetWeather(weather);
            Q4.CameraManager.Instance.ChangeState("FixedCamera");
            pilot.WaitSeconds(3f);
            pilot.TakePicture($"{weather}-tee");
            Q4.CameraManager.Instance.ChangeState("QuarterViewCamera");
            pilot.WaitSeconds(1.25f);
            pilot.TakePicture($"{weather}-above");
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
        pilot.WaitSeconds(2f);
        pilot.TakePicture("several-cups");
        StartHole(pilot, BackNineStage, 9);
        pilot.WaitSeconds(3f);
        pilot.TakePicture("harbour-lights");
        Golfer.SetPosition(CTerrain.Instance.GetBallPosition(CTerrain.Instance.GetHolePos() + new Vector3(0f, 0f, -7f)));
        Golfer.Reset();
        Golfer.SetState(PLAYERSTATE.PS_AIM);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("putt-by-night");
        ShowBuildings(pilot);
        return MeasureAirEffects(pilot);
    }

    /// <summary>Looks at the clubhouse and the lighthouse.</summary>
    static void ShowBuildings(GamePilot pilot)
    {
        PlacedShot.PlaceCamera(new Vector3(-112f, 9f, 420f), new Vector3(-140f, 5f, 460f));
        pilot.TakePicture("clubhouse");
        PlacedShot.PlaceCamera(new Vector3(-100f, 12f, 440f), new Vector3(-166f, 11f, 412f));
        pilot.TakePicture("lighthouse");
    }

    /// <summary>Measures the cost of the air effects, alternately with and without them, because the machine may have other work.</summary>
    static string MeasureAirEffects(GamePilot pilot)
    {
        const int RepeatCount = 6, FramesPerMeasurement = 15;
        double millisecondsWith = 0, millisecondsWithout = 0;
        CTerrain.Instance.SetWind(8, 90);
        for (int i = 0; i < RepeatCount; i++)
        {
            CTerrain.Instance.Reset();
            pilot.WaitSeconds(1.5f);
            millisecondsWith += Measure();
            CTerrain.Instance.TurnOffEnvironmentEffect();
            millisecondsWithout += Measure();
        }
        return $"a frame takes {millisecondsWith:0.0} ms in strong wind, {millisecondsWithout:0.0} ms without the air";

        double Measure()
        {
            double start = pilot.RealSeconds;
            pilot.DrawFrames(FramesPerMeasurement);
            return (pilot.RealSeconds - start) * 1000 / FramesPerMeasurement / RepeatCount;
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
            pilot.WaitSeconds(4f);
            pilot.TakePicture($"wind-{speed}");
        }
    }

    static void StartHole(GamePilot pilot, uint stage, byte hole)
    {
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, stage, hole);
        pilot.WaitUntil("the hole is announced", static () => Golfer is { PlayerState: PLAYERSTATE.PS_INTRO }, 60f);
        pilot.WaitUntil("the golfer aims", static () => Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }
}
