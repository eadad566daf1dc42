using System.Numerics;
using Engine;
using Plumefrolic.Desktop;

namespace Plumefrolic.Tests;

/// <summary>A test below the game's own UI root, with the game's own content.</summary>
public abstract class WidgetTest : UITest
{
    protected WidgetTest()
    {
        GameProgram.OpenContent(TextWriter.Null);
        Canvas.Destroy();
        ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + "UIRoot")!.Create();
        MainCanvas = UIManager.Instance!.MainCanvasTransform;
        CTextData.Instance.Parse();
    }

    protected UIRect MainCanvas { get; }

    protected static UIWindowManager Windows => UIWindowManager.Instance!;

    protected SceneObject Make(string xml)
    {
        var faults = new List<TemplateFault>();
        Template template = Template.Read("test.xml", xml, faults);
        Assert.Empty(faults);
        return template.Create(MainCanvas);
    }

    protected static void Run(float seconds)
    {
        for (float time = 0f; time < seconds - 0.001f; time += 0.05f) Loop.Step(0.05f);
    }

    /// <summary>Clicks on the middle of the object with this name.</summary>
    protected void Tap(SceneObject parent, string name)
    {
        Vector2 pixel = UISpace.GetCenterPixel((UIRect)parent.Transform.FindDescendant(name)!);
        Tap(pixel.X, pixel.Y);
    }
}
