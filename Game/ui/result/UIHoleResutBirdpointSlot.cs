using System.Globalization;

namespace Plumefrolic;

/// <summary>One kind of good shot on the board of bird points, with what it earned on each hole.</summary>
public sealed class UIHoleResutBirdpointSlot : Component
{
    public Q4Text birdpointName;
    public UIScoreRow birdpointArray;

    public void SetUI(string name, IReadOnlyList<float> valueList, int holeCount)
    {
        birdpointName.text = name;
        birdpointArray.Resize(holeCount);
        for (int i = 0; i < holeCount; i++) birdpointArray.Cells[i].Write(i < valueList.Count ? Write(valueList[i]) : "");
        birdpointArray.Total = Write(valueList.Sum());
    }

    static string Write(float points) => points > 0f ? points.ToString(CultureInfo.InvariantCulture) : "-";
}
