/*
 * Tests how the container makes objects, fills their marked properties and finds scene objects by
 * path. The small private classes are the material: Whole has named and unnamed dependencies,
 * while Hen and Egg need each other. Each test registers what it needs on a fresh container and
 * compares the resolved objects or, through Fault, the exact error text.
 */
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests.Core;

public sealed class ContainerTests
{
    private readonly Stage _stage = new(new Log());
    private readonly Container _container;

    public ContainerTests() => _container = new(_stage);

    private interface IPart;

    private sealed class Part : IPart;

    private sealed class Whole : IDependent
    {
        [Dependency] public IPart Plain { get; private init; } = null!;
        [Dependency("spare")] public IPart Named { get; set; } = null!;
        public IPart? Unmarked { get; set; }
        public int Told { get; private set; }
        /// <summary>
        /// Adds 1 if Named is already filled and 100 if not, so a total of 1 proves both a single
        /// call and the right order.
        /// </summary>
        public void OnInjected() => Told += Named is not null ? 1 : 100;
    }

    private sealed class Hen
    {
        [Dependency] public Egg Egg { get; init; } = null!;
    }

    private sealed class Egg : IDependent
    {
        [Dependency] public Hen Hen { get; init; } = null!;
        public bool HenWasHalfMade { get; private set; }
        /// <summary>
        /// Hen is made first and handed to Egg before its own Egg property is set, so this sees
        /// null. Code in OnInjected can't count on a partner in a cycle being complete.
        /// </summary>
        public void OnInjected() => HenWasHalfMade = Hen.Egg is null;
    }

    [Fact]
    public void Marked_properties_are_filled_and_the_object_is_told_once()
    {
        _container.RegisterSingleton<IPart, Part>().RegisterType<IPart, Part>("spare").RegisterType<Whole>();

        var (one, other) = (_container.Resolve<Whole>(), _container.Resolve<Whole>());

        Assert.NotSame(one, other);
        Assert.Same(one.Plain, other.Plain);
        // "spare" is registered as a type, so each Whole gets its own part, while the singleton
        // behind Plain is shared.
        Assert.NotSame(one.Named, other.Named);
        Assert.Null(one.Unmarked);
        Assert.Equal(1, one.Told);
    }

    [Fact]
    public void A_later_registration_replaces_the_earlier_one()
    {
        var part = new Part();
        _container.RegisterType<IPart, Part>().RegisterInstance<IPart>(part);
        Assert.Same(part, _container.Resolve<IPart>());
    }

    [Fact]
    public void Singletons_may_depend_on_each_other()
    {
        _container.RegisterSingleton<Hen>().RegisterSingleton<Egg>();
        var hen = _container.Resolve<Hen>();
        Assert.Same(hen, hen.Egg.Hen);
        Assert.True(hen.Egg.HenWasHalfMade);
    }

    [Fact]
    public void What_is_missing_is_named()
    {
        Assert.Equal($"Can't resolve type {typeof(IPart).FullName}", Fault(() => _container.Resolve<IPart>()));
        // Now Plain can be resolved but "spare" is still missing, so the error names the property
        // and its class rather than the type. The unnamed registration doesn't answer a lookup by
        // name either.
        _container.RegisterSingleton<IPart, Part>().RegisterType<Whole>();
        Assert.Equal($"Can't resolve property \"Named\" of class \"{typeof(Whole).FullName}\"", Fault(() => _container.Resolve<Whole>()));
        Assert.Equal($"Can't resolve type {typeof(IPart).FullName} registered with name \"\"", Fault(() => _container.Resolve<IPart>("")));
    }

    /// <summary>
    /// A leading slash starts at the top, so /Canvas fails while Canvas is found below World. An
    /// inactive object is found by name under its parent, but not as the first name of a path.
    /// </summary>
    [Theory]
    [InlineData("Canvas/TopPanel", "TopPanel")]
    [InlineData("/World/Canvas/TopPanel", "TopPanel")]
    [InlineData("Canvas/*", "TopPanel")]
    [InlineData("Canvas/Asleep", "Asleep")]
    [InlineData("/Canvas/TopPanel", "Can't find game object \"/Canvas\"")]
    [InlineData("World/Canvas/Lost", "Can't find game object \"/World/Canvas/Lost\"")]
    [InlineData("Asleep", "Can't find game object \"Asleep\"")]
    [InlineData("", "Invalid path: ")]
    [InlineData("/", "Invalid path: /")]
    [InlineData("World//Canvas", "Invalid path: World//Canvas")]
    [InlineData("World/", "Invalid path: World/")]
    [InlineData("/*/Canvas", "Path can't start with symbol \"*\"!")]
    public void Paths_lead_to_objects_of_the_scene(string path, string outcome)
    {
        var canvas = _stage.Create("World").Add("Canvas");
        canvas.Add("Asleep").Active = false;
        canvas.Add("TopPanel");
        // Stands outside the try: even a malformed path is accepted here and reported only by
        // Resolve.
        _container.RegisterSceneObject<SceneObject>(path);
        string found;
        try { found = _container.Resolve<SceneObject>().Name; }
        catch (ContainerException fault) { found = fault.Message; }
        Assert.Equal(outcome, found);
    }

    private static string Fault(Action act) => Assert.Throws<ContainerException>(act).Message;
}
