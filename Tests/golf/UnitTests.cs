/*
 * Checks how distances and wind speeds become text in metres or yards, and where the choice of
 * unit comes from. The tests set the unit through CUnitManager, except for the last one, which
 * leaves it to the language and the stored option.
 */
using Engine;
using static Plumefrolic.GameOptionManager;

namespace Plumefrolic.Tests;

public sealed class UnitTests : WorldTest
{
    /// <summary>
    /// Halves go to the even number: 0.5 becomes 0 and 1.5 becomes 2. In yards, 2.5 is first
    /// converted to 2.73 and so becomes 3.
    /// </summary>
    [Theory]
    [InlineData(0.5f, false, "0 m/s")]
    [InlineData(1.5f, false, "2 m/s")]
    [InlineData(2.5f, true, "3 yd/s")]
    public void The_wind_is_shown_in_whole_numbers(float speed, bool usesYards, string text)
    {
        CUnitManager.Instance.SetOptionDirty(usesYards);
        Assert.Equal(text, CUnitManager.Instance.GetWindSpeedString(speed));
    }

    [Theory]
    [InlineData(false, "100.0", "m")]
    [InlineData(true, "109.4", "yd")]
    public void Distances_are_shown_in_their_labelled_unit(bool usesYards, string number, string unit)
    {
        CUnitManager.Instance.SetOptionDirty(usesYards);
        var label = new SceneObject("Label");
        Q4IngameImageText distance = label.Add<Q4IngameImageText>();
        (distance.number, distance.unit) = (label.Add<Lettering>(), label.Add<Text>());
        distance.SetFloat(100f);
        Assert.Equal((number, unit), (distance.number.Content, distance.unit.Content));
    }

    [Fact]
    public void An_unchanged_number_still_loses_its_decimals()
    {
        CUnitManager.Instance.SetOptionDirty(false);
        var label = new SceneObject("Label");
        Q4IngameImageText distance = label.Add<Q4IngameImageText>();
        distance.number = label.Add<Lettering>();
        distance.SetFloat(99.98f, 1);
        // Both values round to 100, but the first is shown as "100.0". Comparing only the rounded
        // numbers would leave that text in place.
        distance.SetFloat(100.2f, 0);
        Assert.Equal("100", distance.number.Content);
    }

    [Fact]
    public void The_language_determines_the_unit_until_the_player_chooses_one()
    {
        Assert.Equal(eLanguage.eng, GameOptionManager.Instance.Language);
        Assert.Equal("yd", CUnitManager.Instance.GetDistanceUnitString());

        GameOptionManager.Instance.EnableUnitMeter = true;
        // Discards the instances, so that the lines below see the choice only if it was stored
        // outside them.
        Singletons.DeleteAll();
        Assert.True(GameOptionManager.Instance.EnableUnitMeter);
        Assert.Equal("m", CUnitManager.Instance.GetDistanceUnitString());
    }
}
