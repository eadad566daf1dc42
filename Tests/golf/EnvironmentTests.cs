/*
 * Checks what wind and weather do to the surroundings during a round. The tests change both
 * through CTerrain and then look at the wind's effect objects or at Sun.Current. Which wind
 * effects show depends on the ball's distance and on the state of the shot.
 */
using System.Numerics;
using Engine;
using pv;

namespace Plumefrolic.Tests;

public sealed class EnvironmentTests : GolferTest
{
    static SceneObject WindEffects => CTerrain.Instance.GetWindEnvironment()!;

    static bool IsVisible(string part) => WindEffects.FindChild(part)!.ActiveInScene;

    [Fact]
    public void The_air_shows_the_wind_until_the_ball_is_struck()
    {
        CTerrain.Instance.SetWind(5, 90);
        PlaceBall(150f);
        // A wind of 90 degrees blows along the X axis.
        Assert.True(Vector3.Distance(Vector3.UnitX, WindEffects.Transform.Forward) < 0.001f);
        Assert.Equal((true, true, false), (IsVisible("Big"), IsVisible("Small"), IsVisible("Green")));

        PlaceBall(5f);
        Assert.Equal((false, false, true), (IsVisible("Big"), IsVisible("Small"), IsVisible("Green")));

        Swing();
        // The air near the green must be still from this state on, while the wind itself is
        // unchanged.
        Pilot.WaitUntil("the ball rolls", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Assert.False(IsVisible("Green"));
        CTerrain.Instance.SetWind(0, 90);
        Assert.False(WindEffects.Active);
    }

    /// <summary>An item that keeps all of a light wind off the ball must keep it off the flag, too.</summary>
    [Fact]
    public void The_air_looks_as_still_as_it_is_for_the_ball()
    {
        CTerrain.Instance.SetWind(2, 90);
        // A change of 3 outweighs the wind of 2, and taking it back must revive the effects
        // without setting the wind again.
        CTerrain.Instance.SetPlayerWindChange(3);
        Assert.False(WindEffects.Active);
        CTerrain.Instance.SetPlayerWindChange(0);
        Assert.True(WindEffects.Active);
    }

    /// <summary>The shadows painted on the land must stay right, whatever the weather does to the light.</summary>
    [Fact]
    public void Weather_dims_the_sunlight_without_moving_the_sun()
    {
        Daylight fairDaylight = Sun.Current;
        for (WEATHERTYPE weather = WEATHERTYPE.NIGHT; weather < WEATHERTYPE.COUNT; weather++)
        {
            CTerrain.Instance.SetWeather(weather);
            Assert.True(Sun.Current.Lit.Length() < fairDaylight.Lit.Length(), $"{weather}");
            Assert.Equal(fairDaylight.ToSun, Sun.Current.ToSun);
        }
        CTerrain.Instance.SetWeather(WEATHERTYPE.DEFAULT);
        // Equality is exact, so weather must be applied to the fair light each time and not to the
        // light already dimmed.
        Assert.Equal(fairDaylight.Lit, Sun.Current.Lit);
    }
}
