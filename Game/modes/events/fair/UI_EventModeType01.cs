/*
 * Varies the stage menu with a title and a plain list without spacers or a jump to the next game.
 * The base OnEnter already fills the list through this ShowGames; the title and the optional stall
 * popup follow.
 */
namespace Plumefrolic;

/// <summary>The menu of a fair that lists its games on one page.</summary>
public sealed class UI_EventModeType01 : UI_EventModeStage
{
    public Lettering m_Title;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Title.Content = CTextData.GetText(Fairs.GetCurrentSkinID()?.title_key ?? "").ToUpperInvariant();
        if (metadata.Get(UI_EventModeMain.OpensStall, false)) Windows.ShowEventModeShop();
    }

    protected override void ShowGames(bool resetPosition)
    {
        m_ScrollView.ChildClear();
        AddGames(Fairs.GetCurStageTableList(), Fairs.GetLastClearStageIndex() + 1);
        m_ScrollView.ReLoadData(resetPosition);
    }
}
