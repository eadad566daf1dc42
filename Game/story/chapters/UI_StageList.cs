using System.Globalization;

namespace Plumefrolic;

/// <summary>Leads to a chapter of the story.</summary>
public sealed class UI_StageList : Component
{
    public Q4Text m_Name;

    int position;

    /// <summary>Called before the chapter opens.</summary>
    public Action? Chosen { get; set; }

    /// <param name="actPosition">The position of its act among all acts.</param>
    public void SetData(int actPosition, string stageName)
    {
        position = actPosition;
        m_Name.TextKey = stageName;
    }

    public void OnClickStage()
    {
        Chosen?.Invoke();
        MessageQueue.SendEvent("GotoStoryMode", [position.ToString(CultureInfo.InvariantCulture)]);
    }
}
