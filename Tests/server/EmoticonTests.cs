using System.Net;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>What golfers can say is paid for once, and each carries only what's made for them.</summary>
public sealed class EmoticonTests : IAsyncLifetime
{
    const int Phrase = 600204, Face = 600003, Slot = 25;

    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-server-").FullName;
    GameServer server = null!;
    TestClient player = null!;

    public async Task InitializeAsync()
    {
        server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db"));
        player = new TestClient(server.Web);
        await player.Login();
        await player.NameTeam("Larks");
    }

    public async Task DisposeAsync()
    {
        player.Dispose();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    Task<sGAME_ANS_EMOTICON_SLOT_OPEN> Open(int slot) => player.Ask<sGAME_ANS_EMOTICON_SLOT_OPEN>(new sGAME_REQ_EMOTICON_SLOT_OPEN { slotIndex = slot });

    async Task<bool> Carry(int slot, int emoticon) => (await player.Ask<sGAME_ANS_EMOTICON_EQUIP>(new sGAME_REQ_EMOTICON_EQUIP
    {
        equipEmoticon = new EMOTICON_SLOT_INFO { slotIndex = slot, equipEmoticon = emoticon },
    })).err == 0;

    [Fact]
    public async Task A_slot_is_paid_for_once()
    {
        int money = (await player.Login()).gameMoney;
        Assert.Equal((0, 800), await Open(Slot) is var first ? (first.err, (int)first.payment) : default);
        Assert.Equal((0, 0), await Open(Slot) is var again ? (again.err, (int)again.payment) : default);
        Assert.Equal(money - 800, (await player.Login()).gameMoney);
        Assert.NotEqual(0, (await Open(99)).err);
    }

    [Fact]
    public async Task Golfers_say_what_is_theirs()
    {
        Assert.False(await Carry(Slot, 600202));
        await Open(Slot);
        Assert.True(await Carry(Slot, 600202));
        Assert.False(await Carry(Slot, Phrase));
        Assert.False(await Carry(Slot, Face));
        Assert.False(await Carry(Slot, 600101));
        var known = await player.Ask<sGAME_ANS_EMOTICON_INFO>(new sGAME_REQ_EMOTICON_INFO());
        Assert.Equal(600202, known.emoticonSlotInfos.Single(static slot => slot.slotIndex == Slot).equipEmoticon);
        Assert.DoesNotContain(Phrase, known.emoticonInfos);
        Assert.True(await Carry(Slot, 0));
    }
}
