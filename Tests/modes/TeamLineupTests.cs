using NetMessage;
using static NetMessage.eCHAR_TYPE;

namespace Plumefrolic.Tests;

public sealed class TeamLineupTests
{
    static readonly TeamHoleCosts Costs = new(10, 11, 12);

    static TeamLineup CreateLineup(params (eCHAR_TYPE, int)[] golfers) =>
        new([4, 3, 5], Costs, golfers.Select(static golfer => KeyValuePair.Create(golfer.Item1, golfer.Item2)));

    [Fact]
    public void Holes_cost_strength_that_comes_back()
    {
        TeamLineup lineup = CreateLineup((D01, 21), (D02, 5));
        Assert.True(lineup.Deploy(D01));
        Assert.False(lineup.Deploy(D02));
        Assert.True(lineup.Deploy(D01));
        Assert.Equal((0, D01, NONE), (lineup.GetStrength(D01), lineup.Deck[1], lineup.Deck[2]));
        lineup.Remove(0);
        Assert.Equal((11, NONE), (lineup.GetStrength(D01), lineup.Deck[0]));
        lineup.Fill(5, [D02, D01]);
        Assert.Equal(NONE, lineup.Deck[2]);
    }

    [Fact]
    public void A_defence_has_a_golfer_on_every_hole()
    {
        TeamLineup lineup = CreateLineup((D01, 12), (D02, 100));
        lineup.FillForDefence([D01, NONE, NONE, D01, NONE, NONE, NONE, NONE, NONE], [D02]);
        Assert.Equal([D02, D02, D01], lineup.Deck); // after the longest hole, the first golfer is too tired for another one
        TeamLineup tiredLineup = CreateLineup((D01, 0));
        tiredLineup.FillForDefence([], [D01]);
        Assert.True(tiredLineup.IsFull);
    }

    [Fact]
    public void The_first_golfer_assigned_to_a_kind_of_hole_plays_as_many_as_possible()
    {
        var lineup = new TeamLineup([4, 4, 4, 3], Costs, [new(D01, 25), new(D02, 100), new(D03, 100)]);
        lineup.FillForDefence([NONE, NONE, NONE, D01, NONE, D02, NONE, NONE, NONE], [D03, D02, D01]);
        Assert.Equal([D01, D01, D02, D03], lineup.Deck);
    }

    [Fact]
    public void A_team_without_a_defence_does_not_always_send_its_weakest()
    {
        var firstGolfers = new HashSet<eCHAR_TYPE>();
        for (int match = 0; match < 200; match++)
        {
            TeamLineup lineup = CreateLineup((D01, 100), (D02, 100));
            lineup.FillForDefence([NONE, NONE, NONE, NONE, NONE, NONE, NONE, NONE, NONE], [D01, D02]);
            Assert.True(lineup.IsFull);
            firstGolfers.Add(lineup.Deck[0]);
        }
        Assert.Equal(2, firstGolfers.Count);
    }
}
