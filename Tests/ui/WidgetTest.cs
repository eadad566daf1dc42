using Engine;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

/// <summary>A test below the game's own UI root, made from the templates that the game uses.</summary>
public abstract class WidgetTest : UITest
{
    protected WidgetTest()
    {
        ComponentTypes.AddAssembly(typeof(UIManager).Assembly);
        var faults = new List<TemplateFault>();
        Template.Parts = new PartLibrary();
        Template.Parts.Add("parts.xml", Source("parts.xml"), faults);
        Canvas.Destroy();
        Make(Source("UIRoot.xml"), null);
        Assert.Empty(faults);
        Main = UIManager.Instance!.MainCanvasTransform;
    }

    protected UIRect Main { get; }

    static string Source(string name) => File.ReadAllText(Path.Combine(ContentFolders.Sources(), "screens", name));

    protected static SceneObject Make(string xml, Transform? parent)
    {
        var faults = new List<TemplateFault>();
        Template template = Template.Read("test.xml", xml, faults);
        Assert.Empty(faults);
        return template.Make(parent);
    }

    protected SceneObject Make(string xml) => Make(xml, Main);

    protected static void Run(float seconds)
    {
        for (float time = 0f; time < seconds - 0.001f; time += 0.05f) Loop.Step(0.05f);
    }
}
