using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>The clan's mark that a player wears in rooms.</summary>
public sealed class TeamClanTests : WidgetTest
{
    const long OwnId = 42, ClanId = 5;

    [Theory]
    [InlineData(eCLUB_POSITION.MEMBER, true)]
    [InlineData(eCLUB_POSITION.WAIT_MEMBER, false)]
    public void An_applicant_does_not_wear_a_clans_mark(eCLUB_POSITION position, bool hasMark)
    {
        LoginData.Instance.SetID(OwnId, [], "token");
        Q4.ClanManager clans = Q4.ClanManager.Instance;
        clans.MyClanUniqueId = ClanId;
        clans.ConvertClanInfo(ClanId, score: 0, new CLUB_MAIN_INFO());
        TeamClan mark = Make("""
            <node><TeamClan /><node field="m_Mark"><node field="m_Inside"><Image /></node><node field="m_Outside"><Image /></node></node><node field="m_Name"><Q4Text /></node></node>
            """).Get<TeamClan>()!;
        mark.ShowClanOf(OwnId, "Larks"); // the player's post in the clan may only become known in the room
        clans.ConvertClanMemberList(ClanId, [new CLUB_MEMBER { vexaKey = OwnId, position = (byte)position }]);
        mark.ShowClanOf(OwnId, "Larks");
        Assert.Equal(hasMark, mark.Object.Active);
        Assert.Equal(hasMark, clans.IsMine(clans.MyClanInfo!)); // nor does the clan count as the player's own
    }

    /// <summary>A player who invites the clan to a room doesn't need to have all members as friends.</summary>
    [Fact]
    public void Clan_mates_who_join_a_room_are_known_by_name()
    {
        const long MateId = 43;
        var mate = new CLUB_MEMBER { vexaKey = MateId, position = (byte)eCLUB_POSITION.MEMBER };
        mate.teamName.Put("Wrens");
        Q4.ClanManager.Instance.MyClanUniqueId = ClanId;
        Q4.ClanManager.Instance.ConvertClanMemberList(ClanId, [mate]);
        Assert.Equal("Wrens", FriendlyMatchManager.GetName(MateId));
    }
}
