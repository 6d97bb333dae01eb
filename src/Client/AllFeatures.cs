namespace Ostrel.Client;

/// <summary>All that the client can do.</summary>
public static class AllFeatures
{
    /// <summary>One of each class that is an <see cref="IFeature"/>, ordered by name, so that every run registers alike.</summary>
    public static IReadOnlyList<IFeature> Make() =>
    [
        .. from assembly in new[] { typeof(CoreFeature).Assembly, typeof(AllFeatures).Assembly }
           from type in assembly.GetTypes()
           where type.IsClass && !type.IsAbstract && typeof(IFeature).IsAssignableFrom(type)
           orderby type.FullName
           select (IFeature)Activator.CreateInstance(type)!,
    ];
}
