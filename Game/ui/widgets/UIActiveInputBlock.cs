namespace Plumefrolic;

/// <summary>Blocks touches or the back key while its object is shown.</summary>
public sealed class UIActiveInputBlock : Component
{
    public eBlockType blockType;

    string blockReason = "";

    public enum eBlockType
    {
        allBlock,
        backbuttonBlock,
    }

    protected override void OnEnabled()
    {
        if (UIManager.Instance is not { } manager) return;
        if (blockType == eBlockType.backbuttonBlock) manager.EnableBackButtonClose = false;
        else manager.AddInputBlock(blockReason = Object.Name);
    }

    protected override void OnDisabled()
    {
        if (UIManager.Instance is not { } manager) return;
        if (blockType == eBlockType.backbuttonBlock) manager.EnableBackButtonClose = true;
        else manager.RemoveInputBlock(blockReason);
    }
}
