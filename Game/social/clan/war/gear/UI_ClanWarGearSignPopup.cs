/*
 * Shows the clan's pledge with today's date, keeps the confirm button locked until the drawing
 * line has a signature, and on confirmation runs the Action that the opener passes under the key
 * "signed".
 */
using System.Globalization;

namespace Plumefrolic;

/// <summary>The signature for the registration of the gear. The player can't confirm without drawing one.</summary>
public sealed class UI_ClanWarGearSignPopup : UIPopupBase
{
    public Image insideMarkImg;
    public Image outsideMarkImg;
    public Q4Text m_Promise;
    public Q4Text m_DateTimeText;
    public DrawingLine m_DrawingLine;
    public Q4Button m_ConfirmButton;

    Action? onConfirmed;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onConfirmed = metadata?.Get<Action>("signed");
        DateTime today = ServerClock.GetCurrentTime();
        m_DateTimeText.text = string.Create(CultureInfo.InvariantCulture, $"{today:yyyy/M/d}");
        if (War.ClanUIInfo?.myClub is { } clan)
        {
            UI_ClanUtil.DrawMark(clan.insideMark, clan.outsideMark, insideMarkImg, outsideMarkImg);
            m_Promise.text = CTextData.GetTextFormat("CLUB_WAR_PROMISE", Login.teamName, clan.clubName.Text());
        }
        // The callback covers later changes only, so the call below it sets the button's state for
        // the moment when the popup opens.
        m_DrawingLine.DrawCallBack = RefreshCheckSignButton;
        RefreshCheckSignButton();
    }

    void RefreshCheckSignButton() => m_ConfirmButton.Interactable = m_DrawingLine.HasSign();

    public void OnClickConfirm()
    {
        OnClose();
        // Null if the popup was opened without metadata. Confirming then merely closes it.
        onConfirmed?.Invoke();
    }
}
