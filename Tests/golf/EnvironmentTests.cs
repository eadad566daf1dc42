using System.Numerics;
using Engine;
using pv;

namespace Plumefrolic.Tests;

public sealed class EnvironmentTests : GolferTest
{
    static SceneObject Wind => CTerrain.Instance.GetWindEnvironment()!;

    static bool Shows(string part) => Wind.Child(part)!.ActiveInScene;

    [Fact]
    public void The_air_shows_the_wind_until_the_ball_is_struck()
    {
        CTerrain.Instance.SetWind(5, 90);
        LayBall(150f);
        Assert.True(Vector3.Distance(Vector3.UnitX, Wind.Transform.Forward) < 0.001f);
        Assert.Equal((true, true, false), (Shows("Big"), Shows("Small"), Shows("Green")));

        LayBall(5f);
        Assert.Equal((false, false, true), (Shows("Big"), Shows("Small"), Shows("Green")));

        Swing();
        Pilot.Until("the ball rolls", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Assert.False(Shows("Green"));
        CTerrain.Instance.SetWind(0, 90);
        Assert.False(Wind.Active);
    }

    /// <summary>An item that keeps all of a light wind off the ball must keep it off the flag, too.</summary>
    [Fact]
    public void The_air_looks_as_still_as_it_is_for_the_ball()
    {
        CTerrain.Instance.SetWind(2, 90);
        CTerrain.Instance.SetPlayerWindChange(3);
        Assert.False(Wind.Active);
        CTerrain.Instance.SetPlayerWindChange(0);
        Assert.True(Wind.Active);
    }

    /// <summary>The shadows painted on the land must stay right, whatever the weather does to the light.</summary>
    [Fact]
    public void Weather_dims_the_sunlight_without_moving_the_sun()
    {
        Daylight fair = Sun.Current;
        for (WEATHERTYPE weather = WEATHERTYPE.NIGHT; weather < WEATHERTYPE.COUNT; weather++)
        {
            CTerrain.Instance.SetWeather(weather);
            Assert.True(Sun.Current.Lit.Length() < fair.Lit.Length(), $"{weather}");
            Assert.Equal(fair.ToSun, Sun.Current.ToSun);
        }
        CTerrain.Instance.SetWeather(WEATHERTYPE.DEFAULT);
        Assert.Equal(fair.Lit, Sun.Current.Lit);
    }
}
