using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>What surrounds a shot: the first hole in each weather, and its guides.</summary>
sealed class WeatherViews : Scenario
{
    const uint FrontNine = 1010;
    const uint BackNine = 1011;

    public override string Name => "weather";

    public override string Summary => "the first hole in each weather, from the tee and from above";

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
        Play(pilot, BackNine, 9);
        pilot.Seconds(3f);
        pilot.Picture("harbour-lights");
        return "done";
    }

    /// <summary>Each stance has something else in the air.</summary>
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
        pilot.Until("the hole is announced", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_INTRO }, 60f);
        pilot.Until("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }
}
