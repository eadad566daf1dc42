/*
 * Packs one action of the given kind and compares the whole 100-byte block with a short hex prefix
 * followed by zeros. The packet is then read into a fresh action and packed again, so writing and
 * reading have to agree on the layout as well.
 */
using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

/// <summary>Other devices read these bytes, and saved rounds contain them.</summary>
public sealed class PlayerActionTests
{
    /// <summary>
    /// The fields get different values, so a byte taken from the wrong field shows up. Numbers are
    /// little-endian: 1f becomes 0000803F and 0x01020304 becomes 04030201.
    /// </summary>
    static CPlayerAction CreateAction(PLAYERACTION kind) => new()
    {
        m_eAction = kind, m_sVector = new Vector3(1f, 2f, 4f), m_fFloat = 8f, m_fFloat2 = 16f, m_fFloat3 = 32f, m_nInt = 0x01020304,
        m_eNormalSkill = SKILL.FADESHOT, m_eSpecialSkill = SKILL.BLACKHOLE, m_eSpecialSkill2 = SKILL.TORNADO,
        m_eImpactZone = eIMPACT_ZONE.GOOD,
    };

    [Theory]
    [InlineData(PLAYERACTION.GAUGESTART, "09")]
    [InlineData(PLAYERACTION.FIXEDVIEWMOVE, "03 0000803F 00000040 00008040")]
    [InlineData(PLAYERACTION.TOPVIEWMOVE, "05 0000803F 00000040 00008040 00000041 00008041 00000042")]
    [InlineData(PLAYERACTION.NORMALSKILL, "06 04")]
    [InlineData(PLAYERACTION.SPECIALSKILL, "07 0E")]
    [InlineData(PLAYERACTION.ITEMUSE, "08 04030201")]
    [InlineData(PLAYERACTION.SHOTINPUT, "0C 03 00000041")]
    [InlineData(PLAYERACTION.GETSPECIALSKILL, "11 0E 17 04030201")]
    public void Every_action_fills_only_the_bytes_it_needs(PLAYERACTION kind, string bytes)
    {
        byte[] expected = new byte[100];
        Convert.FromHexString(bytes.Replace(" ", "")).CopyTo(expected, 0);
        byte[] packed = CPlayerActionManager.GeneratePacket(CreateAction(kind)).gameControlPlayData;
        Assert.Equal(expected, packed);

        // The bytes are compared, not the fields, because fields that the kind doesn't carry are
        // lost in the packet.
        var read = new CPlayerAction();
        read.ReadPacketMessage(new sGAME_NOT_GAME_CONTROL_PLAY { controlPlayer = 5, gameControlPlayData = packed });
        Assert.Equal(packed, CPlayerActionManager.GeneratePacket(read).gameControlPlayData);
    }
}
