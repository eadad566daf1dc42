using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>The mark that a player wears in rooms.</summary>
public sealed class TeamClanTests : WidgetTest
{
    const long Own = 42, Clan = 5;

    [Theory]
    [InlineData(eCLUB_POSITION.MEMBER, true)]
    [InlineData(eCLUB_POSITION.WAIT_MEMBER, false)]
    public void A_player_who_waits_at_a_clans_door_doesnt_wear_its_mark(eCLUB_POSITION position, bool wears)
    {
        LoginData.Instance.SetID(Own, [], "token");
        Q4.ClanManager clans = Q4.ClanManager.Instance;
        clans.MyClanUniqueId = Clan;
        clans.ConvertClanInfo(Clan, score: 0, new CLUB_MAIN_INFO());
        TeamClan mark = Make("""
            <node><TeamClan /><node field="m_Mark"><node field="m_Inside"><Image /></node><node field="m_Outside"><Image /></node></node><node field="m_Name"><Q4Text /></node></node>
            """).Get<TeamClan>()!;
        mark.ShowClanOf(Own, "Larks"); // what he is in the clan may only be heard in the room
        clans.ConvertClanMemberList(Clan, [new CLUB_MEMBER { vexaKey = Own, position = (byte)position }]);
        mark.ShowClanOf(Own, "Larks");
        Assert.Equal(wears, mark.Object.Active);
        Assert.Equal(wears, clans.IsMine(clans.MyClanInfo!)); // nor does he have its place among all
    }

    /// <summary>A player who asks his clan to a room needn't know everybody there as a friend.</summary>
    [Fact]
    public void Clan_mates_who_come_to_a_room_are_known_by_name()
    {
        const long Mate = 43;
        var mate = new CLUB_MEMBER { vexaKey = Mate, position = (byte)eCLUB_POSITION.MEMBER };
        mate.teamName.Put("Wrens");
        Q4.ClanManager.Instance.MyClanUniqueId = Clan;
        Q4.ClanManager.Instance.ConvertClanMemberList(Clan, [mate]);
        Assert.Equal("Wrens", FriendlyMatchManager.NameOf(Mate));
    }
}
