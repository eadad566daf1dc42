namespace Plumefrolic;

/// <summary>Something between clans is over. More may wait to be told, one after the other.</summary>
public abstract class ClanWarResultPopup : UIPopupBase
{
    /// <summary>The next result would take the place of the one that the player still reads.</summary>
    public static bool IsOpen => UIWindowManager.Instance is { } windows
        && (windows.GetPopup<UI_ClanWarResult>() is not null || windows.GetPopup<UI_ClanWarSeasonResultPopup>() is not null);

    /// <summary>A player who is led away from one hears of the next one when the menu opens again.</summary>
    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        base.OnClose(isForceClose, isAnimationSkip);
        if (!isAnimationSkip) Q4.ClanWarManager.SendClanWarMainUIPacket(War.AskForResult);
    }
}
