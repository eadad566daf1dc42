using static NetMessage.eCLUB_POSITION;

namespace Plumefrolic;

/// <summary>Functions that several clan windows use.</summary>
static class UI_ClanUtil
{
    /// <summary>Draws an emblem. An unknown mark leaves its half unchanged.</summary>
    public static void DrawMark(int insideMarkId, int outsideMarkId, Image? insideMarkImg, Image? outsideMarkImg)
    {
        Draw(insideMarkId, insideMarkImg);
        Draw(outsideMarkId, outsideMarkImg);
    }

    public static void Draw(int mark, Image? image) =>
        UIUtil.ChangeSprite(PathData.IMAGE_CLAN_ICON_PATH, Clans.GetMark(mark)?.imgPath ?? "", image);

    public static string GetPositionName(eCLUB_POSITION position) => CTextData.GetText(position switch
    {
        MASTER => "CLAN_JOB_MASTER",
        SUB_MASTER => "CLAN_JOB_MASTER_S",
        ACE => "CLAN_JOB_ACE",
        _ => "CLAN_JOB_NORMAL",
    });

    public static void ShowFace(long player, UI_PlayerPicture face) =>
        face.Show(player, player == Login.playerID ? Golfers.m_leaderCharacter : Chat.GetTeamLeader(player));
}
