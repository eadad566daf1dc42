using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>Phrases and faces for golfers are paid once, and each golfer can only use those that are made for them.</summary>
public sealed class EmoticonTests : TeamTest
{
    const int Phrase = 600204, Face = 600003, Slot = 25;

    Task<sGAME_ANS_EMOTICON_SLOT_OPEN> OpenSlot(int slot) =>
        Player.Ask<sGAME_ANS_EMOTICON_SLOT_OPEN>(new sGAME_REQ_EMOTICON_SLOT_OPEN { slotIndex = slot });

    async Task<bool> Equip(int slot, int emoticon) => (await Player.Ask<sGAME_ANS_EMOTICON_EQUIP>(new sGAME_REQ_EMOTICON_EQUIP
    {
        equipEmoticon = new EMOTICON_SLOT_INFO { slotIndex = slot, equipEmoticon = emoticon },
    })).err == 0;

    [Fact]
    public async Task A_slot_is_paid_for_once()
    {
        int money = (await Player.Login()).gameMoney;
        Assert.Equal((0, 800), await OpenSlot(Slot) is var first ? (first.err, (int)first.payment) : default);
        Assert.Equal((0, 0), await OpenSlot(Slot) is var again ? (again.err, (int)again.payment) : default);
        Assert.Equal(money - 800, (await Player.Login()).gameMoney);
        Assert.NotEqual(0, (await OpenSlot(99)).err);
    }

    [Fact]
    public async Task Golfers_use_only_their_own_phrases()
    {
        Assert.False(await Equip(Slot, 600202));
        await OpenSlot(Slot);
        Assert.True(await Equip(Slot, 600202));
        Assert.False(await Equip(Slot, Phrase));
        Assert.False(await Equip(Slot, Face));
        Assert.False(await Equip(Slot, 600101));
        var info = await Player.Ask<sGAME_ANS_EMOTICON_INFO>(new sGAME_REQ_EMOTICON_INFO());
        Assert.Equal(600202, info.emoticonSlotInfos.Single(static slot => slot.slotIndex == Slot).equipEmoticon);
        Assert.DoesNotContain(Phrase, info.emoticonInfos);
        Assert.True(await Equip(Slot, 0));
    }
}
