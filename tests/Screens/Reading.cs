using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Screens;

public static class Reading
{
    /// <summary>All that can be read at the moment.</summary>
    public static IEnumerable<Label> Labels(this Stage stage) => stage.Roots.Where(root => root.Active).SelectMany(root =>
    {
        var labels = new List<Label>();
        root.GetAllInTree(labels);
        return labels;
    }).Where(label => label.Object.ActiveInTree);

    /// <summary>Whether these words, or the text of this key, can be read somewhere.</summary>
    public static bool Says(this Stage stage, string words) => stage.Labels().Any(label => label.ShownText.Contains(stage.Text(words), StringComparison.Ordinal));
}
