namespace Plumefrolic;

/// <summary>What gear falls into, before it is taken apart.</summary>
public sealed class UI_DisassemblyWnd : UIPopupBase
{
    public Q4Text m_Message;
    public UIRect mDropGrid;

    Action delFunc;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Message.text = metadata.Get("message", "");
        UI_RewardItem.ShowAll(mDropGrid, metadata?.Get<IReadOnlyList<ITEM_INFO>>("REWARD_LIST") ?? []);
        delFunc = metadata?.Get<Action>("confirmCallback") ?? (static () => { });
    }

    public void OnClickOK()
    {
        OnClose();
        delFunc();
    }
}

static class DisassemblyWindows
{
    /// <param name="message">What is taken apart.</param>
    /// <param name="parts">What it becomes.</param>
    public static void AskToTakeApart(this UIWindowManager windows, string message, IReadOnlyList<ITEM_INFO> parts, Action takeApart) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_DE_ASSEMBLE_POPUP",
            new Metadata { { "message", message }, { "REWARD_LIST", parts }, { "confirmCallback", takeApart } });
}
