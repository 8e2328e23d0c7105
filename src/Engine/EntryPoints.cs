namespace Farshot.Engine;

// Lifecycle phases of a service, in the order in which they run. Within a phase, and at disposal, services run in the order
// of their registration.

/// <summary>Called once, after all services have been created.</summary>
public interface IInitialize { void Initialize(); }

/// <summary>Called once, after all services have been initialized.</summary>
public interface IPostInitialize { void PostInitialize(); }

/// <summary>Called once before the first tick.</summary>
public interface IStart { void Start(); }

/// <summary>Called every frame, before the components' updates.</summary>
public interface ITick { void Tick(); }
