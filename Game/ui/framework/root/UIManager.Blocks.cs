namespace Plumefrolic;

/// <summary>
/// Lets any number of features block input at the same time. It is enabled again when the last one has removed its block.
/// </summary>
public sealed partial class UIManager
{
    readonly List<UIGroup> touchBlockableCanvasGroupList = [];
    readonly List<string> uiTouchBlockList = [];
    readonly List<string> gameTouchBlockList = [];
    eInputBlockType touchBlockType;

    [Flags]
    public enum eInputBlockType
    {
        none = 0,
        press = 2,
        drag = 4,
        touch = 8,
        up = 22,
        pinch = 50,
        all = 62,
    }

    public bool IsUITouchBlock
    {
        get => touchBlockableCanvasGroupList.Count > 0 && !touchBlockableCanvasGroupList[0].CatchesTouches;
        set
        {
            foreach (UIGroup group in touchBlockableCanvasGroupList) group.CatchesTouches = !value;
        }
    }

    public bool IsGameTouchBlock
    {
        get => CheckInputBlockType(eInputBlockType.all);
        set => touchBlockType = value ? touchBlockType | eInputBlockType.all : eInputBlockType.none;
    }

    public bool IsAllTouchBlock => IsUITouchBlock && IsGameTouchBlock;

    public void AddUITouchBlock(string reason)
    {
        if (!uiTouchBlockList.Contains(reason)) uiTouchBlockList.Add(reason);
        if (!IsUITouchBlock) IsUITouchBlock = true;
    }

    public void RemoveUITouchBlock(string reason)
    {
        uiTouchBlockList.Remove(reason);
        if (uiTouchBlockList.Count == 0 && IsUITouchBlock) IsUITouchBlock = false;
    }

    public void AddGameTouchBlock(string reason)
    {
        if (!gameTouchBlockList.Contains(reason)) gameTouchBlockList.Add(reason);
        IsGameTouchBlock = true;
    }

    public void RemoveGameTouchBlock(string reason)
    {
        gameTouchBlockList.Remove(reason);
        if (gameTouchBlockList.Count == 0 && IsGameTouchBlock) IsGameTouchBlock = false;
    }

    public void AddInputBlock(string reason)
    {
        AddUITouchBlock(reason);
        AddGameTouchBlock(reason);
    }

    public void RemoveInputBlock(string reason)
    {
        RemoveUITouchBlock(reason);
        RemoveGameTouchBlock(reason);
    }

    public bool IsContainsBlock(string reason) => uiTouchBlockList.Contains(reason);

    public void RemoveAllBlockReason()
    {
        uiTouchBlockList.Clear();
        gameTouchBlockList.Clear();
        RemoveInputBlock("");
        AllBlockInteractableQ4Button(false);
    }

    public void AddInputBlockType(eInputBlockType type) => touchBlockType |= type;

    public void RemoveInputBlockType(eInputBlockType type)
    {
        if (type == eInputBlockType.all) touchBlockType = eInputBlockType.none;
        else if (CheckInputBlockType(type)) touchBlockType &= ~type;
    }

    /// <summary>Whether everything that a type stands for is blocked.</summary>
    public bool CheckInputBlockType(eInputBlockType type) => (touchBlockType & type) == type;
}
